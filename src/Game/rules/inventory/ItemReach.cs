namespace Torvane;

/// <summary>Where an operation may take items from.</summary>
public enum ItemReach
{
    Carried,
    /// <summary>Also from the storage, while it can be reached.</summary>
    Reachable,
    /// <summary>Also from the storage, wherever the character is.</summary>
    Owned,
}
