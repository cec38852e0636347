namespace Engine.Devices;

public readonly record struct ScreenSize(int Width, int Height);

/// <summary>
/// The window's inner size and mode. Setting them is a wish that the window follows at the next frame; without a
/// window they are only remembered.
/// </summary>
public static class Screen
{
    /// <summary>Pixels.</summary>
    public static int Width { get; set; } = 1280;

    public static int Height { get; set; } = 720;

    public static float Aspect => Height > 0 ? (float)Width / Height : 1;

    public static bool IsFullScreen { get; set; }

    /// <summary>What the monitor offers, smallest first.</summary>
    public static IReadOnlyList<ScreenSize> Sizes { get; set; } = [new(1280, 720), new(1600, 900), new(1920, 1080)];

    /// <summary>Counts up when the player or the game has changed the size.</summary>
    public static int Version { get; private set; }

    public static void Resize(int width, int height)
    {
        if (width == Width && height == Height || width <= 0 || height <= 0)
            return;
        (Width, Height) = (width, height);
        Version++;
    }
}
