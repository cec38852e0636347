using System.Runtime.InteropServices;
using Engine;

namespace Desktop;

/// <summary>Who lets the game play, or holds a gamepad, touches neither mouse nor keys for hours. The screen stays on all the same.</summary>
internal static partial class ScreenSaver
{
    // In seconds. No screen goes out sooner.
    private const double Interval = 30;
    private const uint DisplayIsRequired = 2;

    private static double next;

    /// <summary>Each frame.</summary>
    public static void Delay()
    {
        if (Time.RealNow < next)
            return;
        next = Time.RealNow + Interval;
        if (OperatingSystem.IsWindows())
            SetThreadExecutionState(DisplayIsRequired);
        else if (OperatingSystem.IsLinux() && glXGetCurrentDisplay() is not 0 and var display)
            XResetScreenSaver(display);
    }

    [LibraryImport("kernel32.dll")]
    private static partial uint SetThreadExecutionState(uint state);

    [LibraryImport("libGL.so.1")]
    private static partial nint glXGetCurrentDisplay();

    [LibraryImport("libX11.so.6")]
    private static partial int XResetScreenSaver(nint display);
}
