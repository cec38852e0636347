/*
 * Keeps secrets in the desktop's keyring by starting the command-line tool once per operation.
 * Find decides whether that can work here at all, and Read, Write and Remove differ only in the
 * order and the input they hand to Run. A tool that can't be started is logged and answers with an
 * empty text, which Read turns into null.
 */
using System.ComponentModel;
using System.Diagnostics;

namespace Engine.Storage;

/// <summary>The keyring of a Linux desktop, through the tool that comes with its library.</summary>
internal sealed class Keyring : SecretStore
{
    private const string Tool = "/usr/bin/secret-tool";

    /// <summary>None without a desktop session, to which keyrings belong.</summary>
    public static Keyring? Find()
    {
        var runtime = Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR");
        // Either sign of a session bus is enough: its address in the environment, or a socket
        // named bus in the runtime folder.
        var hasSession = Environment.GetEnvironmentVariable("DBUS_SESSION_BUS_ADDRESS") is { Length: > 0 }
            || runtime is not null && File.Exists(Path.Combine(runtime, "bus"));
        return hasSession && File.Exists(Tool) ? new Keyring() : null;
    }

    public override string? Read(string name) => Run("lookup", name, null) is { Length: > 0 } secret ? secret : null;

    public override void Write(string name, string secret) => Run("store", name, secret);

    public override void Remove(string name) => Run("clear", name, null);

    // Other users can read a program's arguments, so the secret goes another way.
    private static string Run(string order, string name, string? secret)
    {
        // Only storing takes a label, so a null secret leaves it out.
        string[] label = secret is null ? [] : ["--label=Brevant"];
        var start = new ProcessStartInfo(Tool, [order, .. label, "--", "application", "brevant", "name", name])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        try
        {
            using var process = Process.Start(start)!;
            // Reading errors starts before the other streams are used, else a tool that fills this
            // pipe would block while we wait for its output.
            var problem = process.StandardError.ReadToEndAsync();
            process.StandardInput.Write(secret);
            // The end of the input tells the tool that the secret is complete; left open, both
            // sides would wait.
            process.StandardInput.Close();
            var answer = process.StandardOutput.ReadToEnd();
            process.WaitForExit();
            if (problem.Result.Trim() is { Length: > 0 } told)
                Log.Warning($"the keyring says: {told}");
            return answer;
        }
        catch (Exception error) when (error is Win32Exception or IOException)
        {
            Log.Warning($"the keyring can't be used: {error.Message}");
            return "";
        }
    }
}
