namespace Brevant;

/// <summary>What the crafting screen was opened for.</summary>
public enum StationType
{
    Campfire = 0,
    Kitchen = 1,
    Workbench = 2,
    Furnace = 3,
    Anvil = 4,

    /// <summary>By hand, without a station.</summary>
    Home = 5,
}
