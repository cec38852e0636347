/*
 * Asks to bring an item from one index to another within a single storage, which type and owner id
 * name together.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestSwapOrMergeStorageItemMessage : INetRecord
{
    public StorageType storageType;
    public string storageOwnerId;
    public int fromIndex;
    public int toIndex;
}

public partial class ResponseSwapOrMergeStorageItemMessage : ResponseMessage;
