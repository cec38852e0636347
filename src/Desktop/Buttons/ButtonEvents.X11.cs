/*
 * The X11 side of the button queue: WatchX11 replaces Xlib's converters for button presses and
 * releases with TakePress and TakeRelease. Each calls the converter it replaced, and Take then
 * reads the finished event and queues it through Add.
 */
using System.Runtime.InteropServices;
using Engine.Devices;

namespace Desktop;

internal static unsafe partial class ButtonEvents
{
    private const int ButtonPress = 4;
    private const int ButtonRelease = 5;

    /// <summary>
    /// The converters that were installed before; they still do the real conversion, so they must
    /// be kept for as long as ours are in place.
    /// </summary>
    private static delegate* unmanaged<nint, XButtonEvent*, nint, int> convertPress;
    private static delegate* unmanaged<nint, XButtonEvent*, nint, int> convertRelease;

    // Everything that comes from the X server is converted into an event once, by functions that can be replaced.
    private static void WatchX11()
    {
        // The display comes from the OpenGL context that is current on this thread. Without one
        // nothing is replaced and no events are queued.
        var display = glXGetCurrentDisplay();
        if (display == 0)
            return;
        convertPress = XESetWireToEvent(display, ButtonPress, &TakePress);
        convertRelease = XESetWireToEvent(display, ButtonRelease, &TakeRelease);
    }

    [UnmanagedCallersOnly]
    private static int TakePress(nint display, XButtonEvent* made, nint wire) => Take(convertPress(display, made, wire), made, true);

    [UnmanagedCallersOnly]
    private static int TakeRelease(nint display, XButtonEvent* made, nint wire) => Take(convertRelease(display, made, wire), made, false);

    /// <summary>
    /// The fields may be read only because the earlier converter has already filled them in. Its
    /// result goes back unchanged, and 0 means that there is no event to queue. Other buttons, such
    /// as 4 and 5 for the wheel, are left out.
    /// </summary>
    private static int Take(int isGood, XButtonEvent* made, bool isDown)
    {
        MouseButton? button = made->Button switch { 1 => MouseButton.Left, 2 => MouseButton.Middle, 3 => MouseButton.Right, _ => null };
        if (isGood != 0 && button is { } known)
            Add(known, isDown, made->X, made->Y);
        return isGood;
    }

    [LibraryImport("libGL.so.1")]
    private static partial nint glXGetCurrentDisplay();

    [LibraryImport("libX11.so.6")]
    private static partial delegate* unmanaged<nint, XButtonEvent*, nint, int> XESetWireToEvent(
        nint display, int number, delegate* unmanaged<nint, XButtonEvent*, nint, int> convert);

    /// <summary>
    /// Order and sizes follow Xlib's own structure, where serials, window handles and times are C
    /// longs, hence nuint. A changed field would shift all that come after it.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct XButtonEvent
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public nuint Window;
        public nuint Root;
        public nuint Child;
        public nuint Time;
        public int X;
        public int Y;
        public int RootX;
        public int RootY;
        public uint State;
        public uint Button;
    }
}
