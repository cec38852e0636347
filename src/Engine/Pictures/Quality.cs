namespace Engine.Pictures;

public enum ShadowKind
{
    None,
    Hard,
    Soft,
}

public enum AnisotropicFiltering
{
    Off,
    PerTexture,
    Forced,
}

/// <summary>How much care pictures are drawn with: three presets, and details that can be changed after choosing one.</summary>
public static class Quality
{
    public static readonly IReadOnlyList<string> Names = ["Low", "Medium", "High"];

    public static int Level { get; private set; }

    public static ShadowKind Shadows { get; set; }

    /// <summary>Metres around the camera that have shadows.</summary>
    public static float ShadowDistance { get; set; }

    /// <summary>Pixels of the sun's picture along each side.</summary>
    public static int ShadowPixels { get; private set; }

    /// <summary>Samples a pixel, for smooth edges. A window has as many as it opened with; with 0 the finished picture is smoothed.</summary>
    public static int AntiAliasing { get; set; }

    /// <summary>Whether the ground's leaves stay sharp at a slant.</summary>
    public static AnisotropicFiltering AnisotropicFiltering { get; set; }

    /// <summary>How often the pictures on the ground and on rock are halved.</summary>
    public static int TextureLimit { get; set; }

    /// <summary>Smoke fades where it meets the ground.</summary>
    public static bool SoftParticles { get; set; }

    /// <summary>Water mirrors what stands around it, which is drawn a second time for that.</summary>
    public static bool RealtimeReflections { get; set; }

    /// <summary>It's darker where things meet or stand close together.</summary>
    public static bool ShadedNooks { get; private set; }

    /// <summary>The world is drawn with this share of the window's pixels along each side.</summary>
    public static float Scale { get; set; } = 1;

    static Quality() => Take(2);

    /// <summary>Nobody has decided yet, so the window may find out what the machine can do.</summary>
    public static bool IsOpen { get; private set; } = true;

    public static void Choose(int level)
    {
        IsOpen = false;
        Take(level);
    }

    /// <summary>Somebody has chosen a detail, which another level would undo.</summary>
    public static void Keep() => IsOpen = false;

    /// <summary>Draws with a little less care, until somebody chooses. Mirrors go first.</summary>
    public static void Lower()
    {
        if (IsOpen && RealtimeReflections)
            RealtimeReflections = false;
        else if (IsOpen)
            Take(Level - 1);
    }

    private static void Take(int level)
    {
        Level = Math.Clamp(level, 0, Names.Count - 1);
        (Shadows, ShadowDistance, ShadowPixels) = Level switch
        {
            0 => (ShadowKind.Hard, 25f, 1024),
            1 => (ShadowKind.Soft, 35f, 2048),
            _ => (ShadowKind.Soft, 45f, 2048),
        };
        (Scale, AntiAliasing) = Level switch
        {
            0 => (0.75f, 0),
            1 => (1, 0),
            _ => (1, 4),
        };
        AnisotropicFiltering = AnisotropicFiltering.PerTexture;
        (TextureLimit, SoftParticles, RealtimeReflections, ShadedNooks) = (0, Level == 2, Level == 2, Level == 2);
    }
}
