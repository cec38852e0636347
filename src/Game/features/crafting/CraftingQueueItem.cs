using Engine.Net;

namespace Torvane;

/// <summary>An order: who gets what, and how much of it is left to make.</summary>
public partial struct CraftingQueueItem : INetRecord
{
    public uint crafterId;

    /// <summary>The formula's.</summary>
    public int dataId;

    /// <summary>With the one that is being made.</summary>
    public int amount;

    /// <summary>Seconds until it's done.</summary>
    public float craftRemainsDuration;
}
