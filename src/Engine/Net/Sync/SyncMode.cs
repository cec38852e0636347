namespace Engine.Net;

/// <summary>Who gets the values of a field or list.</summary>
public enum SyncMode : byte
{
    ServerToClients,
    ServerToOwnerClient,
    None,
}
