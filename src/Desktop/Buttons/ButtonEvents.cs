using System.Numerics;
using Engine.Devices;

namespace Desktop;

/// <summary>
/// The drawing library only tells which mouse buttons are down when a frame begins, so that a short click between two
/// frames is lost. This keeps what the system reports, on its way to that library.
/// </summary>
internal static partial class ButtonEvents
{
    private static readonly Queue<ButtonEvent> queue = [];
    private static readonly Lock guard = new();

    /// <summary>After the window has opened, on its thread.</summary>
    public static void Watch()
    {
        if (OperatingSystem.IsLinux())
            WatchX11();
        else if (OperatingSystem.IsWindows())
            WatchWindows();
    }

    public static bool TryTake(out ButtonEvent next)
    {
        lock (guard)
            return queue.TryDequeue(out next);
    }

    public static void Clear()
    {
        lock (guard)
            queue.Clear();
    }

    private static void Add(MouseButton button, bool isDown, int x, int y)
    {
        lock (guard)
            queue.Enqueue(new ButtonEvent(button, isDown, new Vector2(x, y)));
    }
}
