/*
 * The Windows side of the button queue: a message hook on the window's thread sees each message as
 * it is taken from the thread's queue. TakeMessage translates the button messages, hands them to
 * Add and passes everything on to the next hook.
 */
using System.Runtime.InteropServices;
using Engine.Devices;

namespace Desktop;

internal static unsafe partial class ButtonEvents
{
    private const int TakenMessages = 3;
    private const int IsRemoved = 1;

    /// <summary>
    /// The hook covers just the calling thread, so this has to run on the thread that owns the
    /// window.
    /// </summary>
    private static void WatchWindows() => SetWindowsHookExW(TakenMessages, &TakeMessage, 0, GetCurrentThreadId());

    [UnmanagedCallersOnly]
    private static nint TakeMessage(int code, nint isRemoved, Message* message)
    {
        (MouseButton Button, bool IsDown)? change = message->Kind switch
        {
            0x201 => (MouseButton.Left, true),
            0x202 => (MouseButton.Left, false),
            0x204 => (MouseButton.Right, true),
            0x205 => (MouseButton.Right, false),
            0x207 => (MouseButton.Middle, true),
            0x208 => (MouseButton.Middle, false),
            _ => null,
        };
        // A message that is only peeked at turns up again later and would be counted twice. The
        // low 16 bits of the position are X and the next 16 are Y, so 0x00100020 is 32, 16; the
        // casts to short keep negative coordinates.
        if (code >= 0 && isRemoved == IsRemoved && change is var (button, isDown))
            Add(button, isDown, (short)message->Position, (short)(message->Position >> 16));
        return CallNextHookEx(0, code, isRemoved, message);
    }

    [LibraryImport("user32.dll")]
    private static partial nint SetWindowsHookExW(int kind, delegate* unmanaged<int, nint, Message*, nint> hook, nint module, uint thread);

    [LibraryImport("user32.dll")]
    private static partial nint CallNextHookEx(nint hook, int code, nint isRemoved, Message* message);

    [LibraryImport("kernel32.dll")]
    private static partial uint GetCurrentThreadId();

    [StructLayout(LayoutKind.Sequential)]
    private struct Message
    {
        public nint Window;
        public uint Kind;
        public nint Keys;
        public nint Position;
    }
}
