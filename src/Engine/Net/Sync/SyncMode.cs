namespace Engine.Net;

/// <summary>Who gets the values of a field or list, and who sets them.</summary>
public enum SyncMode : byte
{
    ServerToClients,
    ServerToOwnerClient,

    /// <summary>The owner's client sets the value and the server passes it on. The server may overrule it.</summary>
    ClientMulticast,
    None,
}
