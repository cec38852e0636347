using System.Diagnostics;

namespace Online;

/// <summary>What can happen to a process without its death.</summary>
internal static class Hardship
{
    public static void Kill(int process) => Run($"kill -KILL {process}");

    public static void Stall(int process) => Run($"kill -STOP {process}");

    public static void GoOn(int process) => Run($"kill -CONT {process}");

    /// <summary>It can't write beyond that place of any file, as if the disk were full.</summary>
    public static void FillDisk(int process, int bytes) => Run($"prlimit --pid {process} --fsize={bytes}:unlimited");

    public static void FreeDisk(int process) => Run($"prlimit --pid {process} --fsize=unlimited:unlimited");

    // It may have ended by itself meanwhile.
    private static void Run(string order)
    {
        using var shell = Process.Start("/bin/sh", ["-c", $"{order} 2> /dev/null"]);
        shell.WaitForExit();
    }
}
