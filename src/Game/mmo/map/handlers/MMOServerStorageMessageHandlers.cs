namespace Torvane.MMO;

public partial class MMOServerStorageMessageHandlers : BaseServerStorageMessageHandlers
{
    /// <summary>Nothing has to wait: whoever has a storage open is saved together with it.</summary>
    public void SetStorageSavePending(StorageId storageId, bool isSavePending) { }
}
