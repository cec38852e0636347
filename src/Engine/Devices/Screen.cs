namespace Engine.Devices;

public readonly record struct ScreenSize(int Width, int Height);

public enum FullScreenMode
{
    Exclusive = 0,
    FullScreenWindow = 1,
    Maximised = 2,
    Windowed = 3,
}

/// <summary>The window's inner size and mode. Without a window they are only remembered.</summary>
public static class Screen
{
    /// <summary>Pixels.</summary>
    public static int Width { get; private set; } = 1280;

    public static int Height { get; private set; } = 720;

    public static float Aspect => Height > 0 ? (float)Width / Height : 1;

    /// <summary>The window follows at the next frame.</summary>
    public static FullScreenMode Mode { get; set; } = FullScreenMode.Windowed;

    /// <summary>Pictures a second that the monitor shows.</summary>
    public static int RefreshRate { get; set; } = 60;

    /// <summary>What the monitor offers, smallest first.</summary>
    public static IReadOnlyList<ScreenSize> Sizes { get; set; } = [new(1280, 720), new(1600, 900), new(1920, 1080)];

    /// <summary>Counts up when the size has changed.</summary>
    public static int Version { get; private set; }

    /// <summary>What the game wants and the window hasn't followed yet.</summary>
    public static ScreenSize? Wanted { get; private set; }

    /// <summary>Asks for another size; the window follows at the next frame.</summary>
    public static void Choose(int width, int height)
    {
        if (width <= 0 || height <= 0)
            return;
        if (MainLoop.HasWindow)
            Wanted = new ScreenSize(width, height);
        else
            Report(width, height);
    }

    /// <summary>What size the window really has.</summary>
    public static void Report(int width, int height)
    {
        Wanted = null;
        if (width == Width && height == Height || width <= 0 || height <= 0)
            return;
        (Width, Height) = (width, height);
        Version++;
    }
}
