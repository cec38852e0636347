using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>The drawing library crashes when no screen can be reached, so this asks first.</summary>
internal static partial class DisplayServer
{
    public static bool Answers()
    {
        if (!OperatingSystem.IsLinux())
            return true;
        var display = XOpenDisplay(null);
        if (display == 0)
            return false;
        _ = XCloseDisplay(display);
        return true;
    }

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string? name);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);
}
