using System.Diagnostics;
using System.Globalization;
using System.Net;
using System.Net.Sockets;

namespace Database;

/// <summary>A database server with a folder and a port of its own, for as long as the tests run.</summary>
public sealed class MariaServer : IDisposable
{
    // A shell looks after it. When the tests end, in whatever way, its input does, too. It's nobody's child, because a test run may be
    // killed with all its children.
    private const string Keeper =
        """
        trap '' INT TERM XFSZ
        PATH=$PATH:/usr/sbin
        folder=$1 port=$2
        mariadb-install-db --no-defaults --datadir="$folder/data" --auth-root-authentication-method=normal --skip-test-db > "$folder/log" 2>&1
        while read -r order; do
          if [ "$order" = open ]; then
            mariadbd --no-defaults --datadir="$folder/data" --user="$(id -un)" --port="$port" --socket="$folder/socket" \
              --bind-address=127.0.0.1 --innodb-buffer-pool-size=64M >> "$folder/log" 2>&1 &
          else
            kill -9 $!
            wait $! 2> /dev/null
          fi
          echo $!
        done
        kill -9 $! 2> /dev/null
        wait
        rm -rf "$folder"
        """;

    private static readonly Lazy<MariaServer> shared = new(() => new MariaServer());

    private readonly Process keeper;

    public MariaServer()
    {
        var folder = Directory.CreateTempSubdirectory("brevant-maria").FullName;
        keeper = Process.Start(new ProcessStartInfo(
            "/bin/bash", ["-c", "exec 3<&0; bash -c \"$0\" keeper \"$@\" <&3 3<&- &", Keeper, folder, Port.ToString(CultureInfo.InvariantCulture)])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        })!;
        Open();
    }

    public static MariaServer Shared => shared.Value;

    /// <summary>A developer may do without; CI may not.</summary>
    public static bool IsWanted => File.Exists("/usr/sbin/mariadbd") || Environment.GetEnvironmentVariable("CI") is not null;

    public int Port { get; } = FreePorts.Take();

    public int ProcessId { get; private set; }

    /// <summary>It may have ended by itself, for want of space.</summary>
    public bool IsRunning => File.Exists($"/proc/{ProcessId}/stat") && !File.ReadAllText($"/proc/{ProcessId}/stat").Contains(") Z ");

    public void Open()
    {
        ProcessId = Tell("open");
        for (var i = 0; i < 600; i++)
        {
            try
            {
                new TcpClient("127.0.0.1", Port).Dispose();
                return;
            }
            catch (SocketException)
            {
                Thread.Sleep(50);
            }
        }
        throw new TimeoutException("the database server doesn't answer");
    }

    public void Kill() => Tell("kill");

    public void Dispose()
    {
        keeper.StandardInput.Close();
        keeper.StandardOutput.ReadToEnd();
        keeper.Dispose();
    }

    private int Tell(string order)
    {
        keeper.StandardInput.WriteLine(order);
        return int.Parse(keeper.StandardOutput.ReadLine()!, CultureInfo.InvariantCulture);
    }
}
