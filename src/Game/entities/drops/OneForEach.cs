namespace Torvane;

/// <summary>What one needs only once is seen by whoever has none yet. It lies there again for the others.</summary>
public sealed class OneForEach : Component
{
    private const double BetweenLooks = 0.5;

    [Authored] private GameObject seen = null!;
    [Authored] private BaseItem item = null!;

    private double nextLook;

    protected override void OnFrame()
    {
        if (Time.UnscaledNow < nextLook)
            return;
        nextLook = Time.UnscaledNow + BetweenLooks;
        var isOwned = GameInstance.PlayingCharacter is { } player && player.CountNonEquipItems(item.DataId) > 0;
        if (seen.ActiveSelf == isOwned)
            seen.SetActive(!isOwned);
    }
}
