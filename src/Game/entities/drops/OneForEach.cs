namespace Torvane;

/// <summary>Hides a find from whoever has had his, as soon as he has it.</summary>
public sealed class OneForEach : Component
{
    private const double BetweenLooks = 0.5;

    private ItemDropEntity find = null!;
    private double nextLook;

    protected override void OnCreated() => find = Get<ItemDropEntity>()!;

    protected override void OnFrame()
    {
        if (Time.UnscaledNow < nextLook || !find.Identity.IsSpawned)
            return;
        nextLook = Time.UnscaledNow + BetweenLooks;
        find.ShowToWhomItIsFor();
    }
}
