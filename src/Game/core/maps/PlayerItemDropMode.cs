namespace Torvane;

/// <summary>When a death takes what a player carries.</summary>
public enum PlayerItemDropMode
{
    None = 0,
    AlwaysDrop = 1,

    /// <summary>Only where players kill each other by the rules of the map.</summary>
    PkPunishmentDrop = 2,
}
