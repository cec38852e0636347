using Engine.Devices;
using Engine.Widgets;

namespace Brevant;

/// <summary>
/// Where signs at the edge of the picture stand: between the bars, the chat, the list of quests and the hotkeys, whether those
/// are there or not. So a sign stays where it is when one of them appears.
/// </summary>
internal static class FreeFrame
{
    // In units of the screen.
    private const float Column = 290;
    private const float Slope = 140;
    private const float AboveHotkeys = 166;
    private const float AboveChat = 250;
    private const float AboveMenu = 112;
    private const float BelowQuests = 286;
    private const float BelowTarget = 170;
    private const float News = 95;
    private const float RoomForThree = 104;

    /// <summary>From the lowest to the highest pixel at a distance from the left.</summary>
    public static (float Low, float High) At(float x)
    {
        var unit = Canvas.ScreenScale;
        var top = Screen.Height - BelowTarget * unit;
        var low = AboveHotkeys * unit;
        var isLeft = x < Screen.Width / 2f;
        // Beside the columns at both sides it slopes, so that no sign jumps on its way around.
        var inColumn = Math.Clamp((Column + Slope - Math.Min(x, Screen.Width - x) / unit) / Slope, 0, 1);
        var lowest = (isLeft ? AboveChat : AboveMenu) * unit;
        var highest = isLeft ? BelowBars(lowest, unit) : BelowQuests * unit;
        return (float.Lerp(low, lowest, inColumn), Math.Max(lowest, float.Lerp(top, highest, inColumn)));
    }

    private static float BelowBars(float lowest, float unit) =>
        Math.Max(lowest + RoomForThree * unit, (GameplayScreen.Current?.EndOfBars ?? Screen.Height) - News * unit);
}
