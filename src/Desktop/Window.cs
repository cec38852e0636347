using Engine;
using Engine.Devices;
using Engine.Pictures;
using Raylib_cs;

namespace Desktop;

/// <summary>Opens the window and takes part in each frame of the main loop until it is closed.</summary>
public static class Window
{
    private static readonly DeviceReader devices = new();
    private static readonly SpeedWatch speed = new();
    private static Drawing.Picture? picture;
    private static FullScreenMode mode = FullScreenMode.Windowed;
    private static int frameRate;
    private static ScreenSize? small;

    /// <summary>How much the world's pictures have taken so far, for measuring.</summary>
    public static long TrianglesDrawn => Drawing.MeshBuffer.TrianglesDrawn;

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
        // Until the window stands: some servers end with their last client.
        using var display = DisplayServer.Connect();
        if (display is null)
            return false;
        DrawingMemory.Keep();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetConfigFlags(flags);
        Raylib.InitWindow(size.Width, size.Height, title);
        if (!Raylib.IsWindowReady())
            return false;
        Raylib.SetExitKey(KeyboardKey.Null);
        LearnDisplay();
        ButtonEvents.Watch();
        SoundDevice.Open();
        picture = new Drawing.Picture { Small = small };
        Clipboard.Read = Raylib.GetClipboardText_;
        Clipboard.Write = Raylib.SetClipboardText;
        ScreenPicture.Read = ReadPicture;
        MainLoop.HasWindow = true;
        MainLoop.ReadDevices = ReadDevices;
        MainLoop.Draw = Draw;
        return true;
    }

    /// <summary>Saves what was drawn last as a PNG.</summary>
    public static bool SavePicture(string file)
    {
        var image = ReadScreen();
        var isSaved = Raylib.ExportImage(image, Path.GetFullPath(file));
        Raylib.UnloadImage(image);
        return isSaved;
    }

    /// <summary>Whoever takes what is heard for himself.</summary>
    public static void ReleaseSound() => SoundDevice.Close();

    private static unsafe Texture ReadPicture()
    {
        var image = ReadScreen();
        var texture = new Texture(image.Width, image.Height);
        new ReadOnlySpan<byte>(image.Data, texture.Pixels.Length).CopyTo(texture.Pixels);
        Raylib.UnloadImage(image);
        return texture;
    }

    // Of several samples a pixel some drivers hand out only the first, with which all edges are stairs.
    private static Image ReadScreen()
    {
        var (width, height) = (Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        var whole = Raylib.LoadRenderTexture(width, height);
        Drawing.Pixels.Copy(0, 0, 0, width, height, whole.Id);
        Rlgl.EnableFramebuffer(whole.Id);
        var image = Raylib.LoadImageFromScreen();
        Rlgl.DisableFramebuffer();
        Raylib.UnloadRenderTexture(whole);
        return image;
    }

    public static void Close()
    {
        MainLoop.ReadDevices = null;
        MainLoop.Draw = null;
        MainLoop.HasWindow = false;
        Clipboard.Read = null;
        Clipboard.Write = null;
        ScreenPicture.Read = null;
        SoundDevice.Close();
        Raylib.CloseWindow();
        small = null;
    }

    private static void ReadDevices()
    {
        if (Raylib.WindowShouldClose())
            MainLoop.Quit();
        ScreenSaver.Delay();
        if (small is not null)
            return;
        FollowWishes();
        Screen.Report(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        devices.Read();
    }

    private static void FollowWishes()
    {
        if (Screen.Mode != mode)
            ChangeMode();
        if (Screen.Wanted is { } size && mode == FullScreenMode.Windowed)
            Place(size);
        if (MainLoop.TargetFrameRate != frameRate)
        {
            frameRate = MainLoop.TargetFrameRate;
            Raylib.SetTargetFPS(frameRate);
        }
    }

    // In the middle of its monitor, so that a larger one doesn't hang off it.
    private static void Place(ScreenSize size)
    {
        var monitor = Raylib.GetCurrentMonitor();
        var (width, height) = (Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        if (width <= 0 || height <= 0)
        {
            Raylib.SetWindowSize(size.Width, size.Height);
            return;
        }
        size = new ScreenSize(Math.Min(size.Width, width), Math.Min(size.Height, height));
        var corner = Raylib.GetMonitorPosition(monitor);
        Raylib.SetWindowSize(size.Width, size.Height);
        Raylib.SetWindowPosition((int)corner.X + (width - size.Width) / 2, (int)corner.Y + (height - size.Height) / 2);
    }

    // Borderless serves for both ways to fill the screen: others stay within reach, and no monitor changes its mode.
    private static void ChangeMode()
    {
        var (filled, fills) = (mode <= FullScreenMode.FullScreenWindow, Screen.Mode <= FullScreenMode.FullScreenWindow);
        if (filled != fills)
            Raylib.ToggleBorderlessWindowed();
        if (Screen.Mode == FullScreenMode.Maximised)
            Raylib.MaximizeWindow();
        else if (mode == FullScreenMode.Maximised)
            Raylib.RestoreWindow();
        mode = Screen.Mode;
    }

    private static void LearnDisplay()
    {
        var monitor = Raylib.GetCurrentMonitor();
        var (width, height, rate) = (Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor), Raylib.GetMonitorRefreshRate(monitor));
        if (rate > 0)
            Screen.RefreshRate = rate;
        if (width <= 0 || height <= 0)
            return;
        // Windows of the usual shapes that fit, and the display's own size.
        Screen.Sizes = [.. Screen.Sizes.Where(size => size.Width < width && size.Height < height), new ScreenSize(width, height)];
    }

    private static void Draw()
    {
        Raylib.BeginDrawing();
        picture!.Draw();
        Raylib.EndDrawing();
        speed.Tick();
    }
}
