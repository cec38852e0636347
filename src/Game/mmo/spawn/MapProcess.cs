using System.Diagnostics;
using System.Reflection;

namespace Torvane.MMO;

/// <summary>A map server, as its machine sees it. It outlives that if it must.</summary>
internal sealed class MapProcess
{
    /// <summary>What a map server says when players can come, or when it has waited and got work, and what it's told when they have to go.</summary>
    public const string ReadyLine = "ready";
    public const string AllocatedLine = "allocated";
    public const string StopLine = "stop";

    private readonly Process process;

    /// <param name="exePath">Without one, this very program.</param>
    public MapProcess(string exePath, IEnumerable<string> arguments)
    {
        var program = exePath.Length > 0 ? exePath : Environment.ProcessPath!;
        var start = new ProcessStartInfo(program) { RedirectStandardInput = true, RedirectStandardOutput = true };
        // Started through the runtime, its first argument is the program.
        if (exePath.Length == 0 && Path.GetFileNameWithoutExtension(program) == "dotnet")
            start.ArgumentList.Add(Assembly.GetEntryAssembly()!.Location);
        foreach (var argument in arguments)
            start.ArgumentList.Add(argument);
        process = new Process { StartInfo = start, EnableRaisingEvents = true };
        process.Exited += (_, _) => Ended?.Invoke(process.ExitCode);
        process.OutputDataReceived += (_, line) =>
        {
            if (line.Data == ReadyLine)
                Ready?.Invoke();
            else if (line.Data == AllocatedLine)
                Allocated?.Invoke();
        };
    }

    /// <summary>On another thread, like the next one.</summary>
    public event Action? Ready;

    public event Action? Allocated;

    /// <summary>With its exit code: 0 unless that was a fault.</summary>
    public event Action<int>? Ended;

    public int Id => process.Id;

    public bool Start()
    {
        try
        {
            process.Start();
            process.BeginOutputReadLine();
            return true;
        }
        catch (Exception error)
        {
            Log.Error(error, $"a map server can't be started as {process.StartInfo.FileName}");
            return false;
        }
    }

    /// <summary>It saves everybody first.</summary>
    public void Stop()
    {
        try
        {
            process.StandardInput.WriteLine(StopLine);
            process.StandardInput.Flush();
        }
        catch (Exception error) when (error is IOException or InvalidOperationException)
        {
            Log.Warning($"map server {Id} can't be told to stop: {error.Message}");
        }
    }

    public void Kill()
    {
        try
        {
            process.Kill();
        }
        catch (Exception error)
        {
            Log.Warning($"map server {Id} can't be ended: {error.Message}");
        }
    }
}
