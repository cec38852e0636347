using Engine.Net;

namespace Torvane;

/// <summary>What clients know of a drop: its first item.</summary>
public partial struct ItemDropData : INetRecord
{
    /// <summary>It shows the item's own model.</summary>
    public bool putOnPlaceholder;
    public int dataId;
    public int level;
    public int amount;
}
