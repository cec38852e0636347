namespace Torvane.MMO;

public partial class MMOServerStorageMessageHandlers : BaseServerStorageMessageHandlers
{
    /// <summary>Nothing has to wait: whoever has a storage open is saved together with it.</summary>
    public void SetStorageSavePending(StorageId storageId, bool isSavePending) { }

    /// <summary>What is still here of a closed one lies in the database, too: whoever took it out would have it twice.</summary>
    protected override bool IsAlwaysOpen(StorageType storageType) => false;
}
