using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>
/// Drawing without a graphics card takes and returns megabytes with each call. The C library gives them back to the system, or doesn't,
/// by a rule that falls differently in each run; if it does, a frame takes twice as long.
/// </summary>
internal static partial class DrawingMemory
{
    private const int TrimThreshold = -1;
    private const int MapThreshold = -3;

    public static void Keep()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            _ = SetOption(TrimThreshold, 256 << 20);
            _ = SetOption(MapThreshold, 32 << 20);
        }
        catch (TypeLoadException)
        {
            // Another C library has other rules.
        }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
