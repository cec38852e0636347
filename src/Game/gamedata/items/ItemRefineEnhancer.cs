namespace Torvane;

/// <summary>Something a player may add to an attempt at refining.</summary>
public partial struct ItemRefineEnhancer
{
    public BaseItem? item;
    public float increaseSuccessRate;
    /// <summary>The share of the gold that is waived.</summary>
    public float decreaseRequireGoldRate;
    public float chanceToNotDecreaseLevels;
    public float chanceToNotDestroyItem;
}
