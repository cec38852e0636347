/*
 * Opens, closes and places the two Windows keyboards. The touch keyboard is closed by a message to
 * its window, while the on-screen keyboard is a process kept in a static field, so hiding it works
 * only for the one started here.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Runtime.Versioning;

namespace Brevant;

/// <summary>The keyboards that Windows itself can show on the screen.</summary>
[SupportedOSPlatform("windows")]
public static partial class VirtualKeyboard
{
    private const uint SystemCommand = 274;
    private const nint CloseWindow = 61536;
    private const string TouchKeyboard = @"C:\Program Files\Common Files\Microsoft Shared\ink\tabtip.exe";
    /// <summary>
    /// The first gap takes the name of the value, the second a whole number; /f overwrites without
    /// asking.
    /// </summary>
    private const string Place = @"ADD HKCU\Software\Microsoft\Osk /v {0} /t REG_DWORD /d {1} /f";

    private static Process? _onScreenKeyboardProcess;

    public static void ShowTouchKeyboard() => ExternalCall(TouchKeyboard, "", false);

    public static void HideTouchKeyboard() => PostMessage(FindWindow("IPTip_Main_Window", null), SystemCommand, CloseWindow, 0);

    public static void ShowOnScreenKeyboard()
    {
        // True for null as well as for a process that has ended, so a running keyboard isn't
        // started twice.
        if (_onScreenKeyboardProcess is not { HasExited: false })
            _onScreenKeyboardProcess = ExternalCall("OSK", "", false);
    }

    public static void HideOnScreenKeyboard()
    {
        if (_onScreenKeyboardProcess is { HasExited: false } process)
            process.Kill();
    }

    /// <summary>
    /// Starts REG four times, once per value, without waiting for it. Fractions are cut off: 12.7
    /// is written as 12.
    /// </summary>
    public static void RepositionOnScreenKeyboard(Rectangle rect)
    {
        foreach (var (name, value) in ((string, float)[])
            [("WindowLeft", rect.X), ("WindowTop", rect.Y), ("WindowWidth", rect.Width), ("WindowHeight", rect.Height)])
            ExternalCall("REG", string.Format(System.Globalization.CultureInfo.InvariantCulture, Place, name, (int)value), true);
    }

    /// <summary>
    /// CreateNoWindow has no effect when the shell starts the program, so the two settings must be
    /// opposites.
    /// </summary>
    public static Process? ExternalCall(string filename, string arguments, bool hideWindow) => Process.Start(
        new ProcessStartInfo(filename, arguments) { UseShellExecute = !hideWindow, CreateNoWindow = hideWindow });

    [LibraryImport("user32.dll", EntryPoint = "FindWindowW", StringMarshalling = StringMarshalling.Utf16)]
    public static partial nint FindWindow(string className, string? windowName);

    [LibraryImport("user32.dll", EntryPoint = "PostMessageW")]
    [return: MarshalAs(UnmanagedType.Bool)]
    public static partial bool PostMessage(nint window, uint message, nint wParam, nint lParam);
}
