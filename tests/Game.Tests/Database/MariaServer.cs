using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace Database;

/// <summary>A database server with a folder and a port of its own, for as long as the tests run.</summary>
public sealed class MariaServer : IDisposable
{
    private static readonly Lazy<MariaServer> shared = new(() =>
    {
        var server = new MariaServer();
        AppDomain.CurrentDomain.ProcessExit += (_, _) => server.Dispose();
        return server;
    });

    private readonly string folder = Directory.CreateTempSubdirectory("brevant-maria").FullName;
    private Process? process;

    public MariaServer()
    {
        using var install = Start("mariadb-install-db", "--auth-root-authentication-method=normal", "--skip-test-db");
        install.WaitForExit();
        Open();
    }

    public static MariaServer Shared => shared.Value;

    /// <summary>A developer may do without; CI may not.</summary>
    public static bool IsWanted => File.Exists("/usr/sbin/mariadbd") || Environment.GetEnvironmentVariable("CI") is not null;

    public int Port { get; } = FindPort();

    public void Open()
    {
        process = Start("mariadbd", $"--port={Port}", $"--socket={folder}/socket", "--bind-address=127.0.0.1", "--innodb-buffer-pool-size=64M");
        for (var i = 0; i < 600; i++)
        {
            try
            {
                new TcpClient("127.0.0.1", Port).Dispose();
                return;
            }
            catch (SocketException) when (!process.HasExited)
            {
                Thread.Sleep(50);
            }
        }
        throw new TimeoutException($"the database server in {folder} doesn't answer");
    }

    public void Kill()
    {
        process!.Kill();
        process.WaitForExit();
        process.Dispose();
    }

    public void Dispose()
    {
        Kill();
        Directory.Delete(folder, true);
    }

    private Process Start(string program, params string[] options) =>
        Process.Start(new ProcessStartInfo("/usr/bin/env", [program, "--no-defaults", $"--datadir={folder}/data", $"--user={Environment.UserName}", .. options])
        {
            Environment = { ["PATH"] = $"{Environment.GetEnvironmentVariable("PATH")}:/usr/sbin" },
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;

    private static int FindPort()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }
}
