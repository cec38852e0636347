/*
 * Asks to open a storage of the given type; unlike moving items, it names no owner.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestOpenStorageMessage : INetRecord
{
    public StorageType storageType;
}

public partial class ResponseOpenStorageMessage : ResponseMessage;
