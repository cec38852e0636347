namespace Brevant;

/// <summary>
/// Where lines above the hotkeys begin: short ones beside the hero's boots. Longer ones begin further left, so that none reaches over
/// what stands at the right.
/// </summary>
internal static class BesideBoots
{
    // From the middle of the screen.
    private const float Boots = -44;
    private const float HotkeysEnd = 284;
    private const float PinsBegin = 540;

    /// <param name="isHigh">There is room above the buttons beside the hotkeys.</param>
    public static float FindLeft(float width, bool isHigh = false) => MathF.Min(Boots, (isHigh ? PinsBegin : HotkeysEnd) - width);
}
