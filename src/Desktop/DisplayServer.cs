using System.Runtime.InteropServices;

namespace Desktop;

/// <summary>A connection to the screen. The drawing library crashes when there is none to be had, so this asks first.</summary>
internal sealed partial class DisplayServer : IDisposable
{
    private nint display;

    /// <summary>Null if no screen can be reached.</summary>
    public static DisplayServer? Connect()
    {
        if (!OperatingSystem.IsLinux())
            return new();
        var display = XOpenDisplay(null);
        return display == 0 ? null : new() { display = display };
    }

    public void Dispose()
    {
        if (display != 0)
            _ = XCloseDisplay(display);
        display = 0;
    }

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string? name);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);
}
