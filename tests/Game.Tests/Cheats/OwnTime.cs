using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Cheats;

/// <summary>How long this thread has worked. Other programs on a busy machine don't count, where the system can tell.</summary>
internal static partial class OwnTime
{
    private const int ClockOfThread = 3;

    public static unsafe double Milliseconds
    {
        get
        {
            var time = stackalloc long[2]; // seconds and nanoseconds
            return OperatingSystem.IsLinux() && Read(ClockOfThread, time) == 0
                ? time[0] * 1000.0 + time[1] / 1e6
                : Stopwatch.GetTimestamp() * 1000.0 / Stopwatch.Frequency;
        }
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static unsafe partial int Read(int clock, long* time);
}
