using Engine.Devices;
using Engine.Widgets;

namespace Brevant;

/// <summary>
/// The one place in the picture where words about the player's doings stand: in the middle, between his boots and the hotkeys. What he has to do
/// now is read first, then a sentence (<see cref="RefusalPlace"/>), then the keys for what is before him (<see cref="HintRow"/>). All else that
/// is told belongs to the left edge.
/// </summary>
internal static class BelowHero
{
    private const float AtHotkeys = 84;

    /// <summary>Between the chat and the switches of automatic play.</summary>
    public const float Widest = 600;

    private const float Gap = 4;

    private static Rectangle words;

    /// <summary>Of its foot. Panels reach down to the hotkeys, else it stands on the weapons above those: they are needed in a fight.</summary>
    public static float Height => PanelAccess.IsNoneOpen ? Math.Max(AtHotkeys, AboveHotkeys.FindTop(AtHotkeys) + Gap) : AtHotkeys;

    /// <summary>In pixels; nothing while nobody speaks.</summary>
    public static Rectangle Words => words;

    /// <summary>Until the next call these pixels are read.</summary>
    public static void Take(Rectangle place) => words = place;

    public static void Free() => words = default;

    /// <summary>Whether long words need this room.</summary>
    public static bool Needs(Rectangle place)
    {
        var gap = Gap * Canvas.ScreenScale;
        return words.Width > 0 && place.X < words.Right + gap && place.Right > words.X - gap && place.Y < words.Top && place.Top > words.Y;
    }
}
