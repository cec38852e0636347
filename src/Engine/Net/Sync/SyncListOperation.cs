namespace Engine.Net;

/// <summary>What happened to a list. The numbers travel.</summary>
public enum SyncListOperation : byte
{
    Add,
    Clear,
    Insert,
    RemoveAt,

    /// <summary>An entry was replaced or written back.</summary>
    Set,

    /// <summary>An entry was changed in place and declared so.</summary>
    Dirty,
    RemoveFirst,
    RemoveLast,

    /// <summary>An entry that was there when the object was spawned.</summary>
    AddInitial,
}
