using Engine;
using Engine.Devices;
using Raylib_cs;

namespace Desktop;

/// <summary>Opens the window and takes part in each frame of the main loop until it is closed.</summary>
public static class Window
{
    private static readonly DeviceReader devices = new();
    private static readonly SpeedWatch speed = new();
    private static Drawing.Picture? picture;
    private static bool isFullScreen;
    private static int frameRate;
    private static ScreenSize? small;

    /// <summary>False where there is no screen to open it on.</summary>
    public static bool Open(string title) =>
        Open(title, new ScreenSize(Screen.Width, Screen.Height), ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.Msaa4xHint);

    /// <summary>
    /// For measuring: everything is laid out for the whole screen but drawn into a small picture, so that filling pixels
    /// doesn't hide what the rest costs.
    /// </summary>
    public static bool OpenSmall(string title, int width, int height)
    {
        small = new ScreenSize(width, height);
        return Open(title, small.Value, ConfigFlags.UndecoratedWindow);
    }

    private static bool Open(string title, ScreenSize size, ConfigFlags flags)
    {
        if (!DisplayServer.Answers())
            return false;
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetConfigFlags(flags);
        Raylib.InitWindow(size.Width, size.Height, title);
        if (!Raylib.IsWindowReady())
            return false;
        Raylib.SetExitKey(KeyboardKey.Null);
        SoundDevice.Open();
        picture = new Drawing.Picture { Small = small };
        Clipboard.Read = Raylib.GetClipboardText_;
        Clipboard.Write = Raylib.SetClipboardText;
        MainLoop.HasWindow = true;
        MainLoop.ReadDevices = ReadDevices;
        MainLoop.Draw = Draw;
        return true;
    }

    /// <summary>Saves what was drawn last as a PNG.</summary>
    public static bool SavePicture(string file)
    {
        var image = Raylib.LoadImageFromScreen();
        var isSaved = Raylib.ExportImage(image, Path.GetFullPath(file));
        Raylib.UnloadImage(image);
        return isSaved;
    }

    public static void Close()
    {
        MainLoop.ReadDevices = null;
        MainLoop.Draw = null;
        MainLoop.HasWindow = false;
        Clipboard.Read = null;
        Clipboard.Write = null;
        SoundDevice.Close();
        Raylib.CloseWindow();
        small = null;
    }

    private static void ReadDevices()
    {
        if (Raylib.WindowShouldClose())
            MainLoop.Quit();
        if (small is not null)
            return;
        FollowWishes();
        Screen.Report(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        devices.Read();
    }

    private static void FollowWishes()
    {
        if (Screen.IsFullScreen != isFullScreen)
        {
            isFullScreen = Screen.IsFullScreen;
            Raylib.ToggleBorderlessWindowed();
        }
        if (Screen.Wanted is { } size && !isFullScreen)
            Raylib.SetWindowSize(size.Width, size.Height);
        if (MainLoop.TargetFrameRate != frameRate)
        {
            frameRate = MainLoop.TargetFrameRate;
            Raylib.SetTargetFPS(frameRate);
        }
    }

    private static void Draw()
    {
        Raylib.BeginDrawing();
        picture!.Draw();
        Raylib.EndDrawing();
        speed.Tick();
    }
}
