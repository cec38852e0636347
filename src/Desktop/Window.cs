using Engine;
using Engine.Devices;
using Raylib_cs;

namespace Desktop;

/// <summary>Opens the window and takes part in each frame of the main loop until it is closed.</summary>
public static class Window
{
    private static Drawing.Picture? picture;

    /// <summary>False where there is no screen to open it on.</summary>
    public static bool Open(string title)
    {
        if (!DisplayServer.Answers())
            return false;
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.Msaa4xHint);
        Raylib.InitWindow(Screen.Width, Screen.Height, title);
        if (!Raylib.IsWindowReady())
            return false;
        Raylib.SetExitKey(KeyboardKey.Null);
        picture = new Drawing.Picture();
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
        Raylib.CloseWindow();
    }

    private static void ReadDevices()
    {
        if (Raylib.WindowShouldClose())
            MainLoop.Quit();
        Screen.Resize(Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
    }

    private static void Draw()
    {
        Raylib.BeginDrawing();
        picture!.Draw();
        Raylib.EndDrawing();
    }
}
