namespace Torvane;

/// <summary>Carries a recipe into the game's data.</summary>
public abstract partial class BaseCraftFormula : BaseGameData
{
    /// <summary>Offers to make several at once.</summary>
    public bool CanCraftMultiple;
    /// <summary>Seconds in a crafting queue.</summary>
    public float craftDuration;
    public ECategoryItem categoryCraft;

    /// <summary>All that offer the formula: 0 for the game itself, or the hash of a workbench's template.</summary>
    [RunTime] public HashSet<int> SourceIds = [];

    public float CraftDuration => craftDuration;

    /// <summary>Where what it makes is listed, unless it says otherwise.</summary>
    public ECategoryItem CategoryCraft => categoryCraft != ECategoryItem.ALL ? categoryCraft : ItemCraft.CraftingItem?.Kind ?? ECategoryItem.ALL;

    public abstract BaseItemCraft ItemCraft { get; }
}
