namespace Torvane;

/// <summary>Where orders wait for their turn: a workbench, or a player's own hands.</summary>
public partial interface ICraftingQueueSource
{
    /// <summary>The first is being worked on.</summary>
    SyncListCraftingQueueItem QueueItems { get; }

    int MaxQueueSize { get; }

    /// <summary>How far away the crafter may stand; 0 or less for anywhere.</summary>
    float CraftingDistance { get; }

    bool CanCraft { get; }

    /// <summary>What has passed of the running second.</summary>
    float TimeCounter { get; set; }

    /// <summary>Among the sources of the formulas that are made here.</summary>
    int SourceId { get; }

    uint ObjectId { get; }

    Transform Transform { get; }
}
