namespace Brevant;

/// <summary>
/// Where lines above the hotkeys begin: short ones beside the hero's boots. Longer ones begin further left, so that none reaches over
/// the buttons beside the hotkeys.
/// </summary>
internal static class BesideBoots
{
    // From the middle of the screen.
    private const float Boots = -44;
    private const float HotkeysEnd = 284;

    public static float FindLeft(float width) => MathF.Min(Boots, HotkeysEnd - width);
}
