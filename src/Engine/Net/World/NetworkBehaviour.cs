namespace Engine.Net;

/// <summary>
/// A component that has synchronised fields and lists and remote calls. Several on one object share its
/// <see cref="NetworkIdentity"/>.
/// </summary>
public abstract class NetworkBehaviour : Component
{
    private NetworkIdentity? identity;

    public NetworkIdentity Identity => identity ??= GetInParent<NetworkIdentity>(true) ?? Add<NetworkIdentity>();

    /// <summary>Its place among the identity's behaviours.</summary>
    internal int Number;

    public WorldNetworkManager? Manager => Identity.Manager;

    /// <summary>0 before the object is spawned.</summary>
    public uint ObjectId => Identity.ObjectId;

    /// <summary>The owner's connection; below 0 if the server owns the object.</summary>
    public long ConnectionId => Identity.ConnectionId;

    public int HashAssetId => Identity.HashAssetId;

    public bool IsSceneObject => Identity.IsSceneObject;

    public bool IsServer => Identity.IsServer;

    /// <summary>Also true on a host.</summary>
    public bool IsClient => Identity.IsClient;

    public bool IsOwnerClient => Identity.IsOwnerClient;

    public bool IsOwnedByServer => Identity.IsOwnedByServer;

    public bool IsOwnerClientOrOwnedByServer => IsOwnerClient || IsOwnedByServer;

    /// <summary>Spawned, and its values are in place; the change hooks run right after it. Runs again if the object is reused.</summary>
    protected virtual void OnSetup() { }

    /// <summary>After the set-up, and whenever the answer changes.</summary>
    protected virtual void OnSetOwnerClient(bool isOwnerClient) { }

    /// <summary>See <see cref="DestroyReasons"/>.</summary>
    protected virtual void OnNetworkDestroy(byte reasons) { }

    /// <summary>Removes the object from every peer. Only the server's call has an effect.</summary>
    public void NetworkDestroy() => Identity.NetworkDestroy();

    public void NetworkDestroy(float delay) => Identity.NetworkDestroy(delay);

    /// <summary>Sends a message that holds its type already to every client that sees the object.</summary>
    public void SendPacketToSubscribers(NetWriter message, Delivery delivery = Delivery.ReliableOrdered, byte channel = 0) =>
        Identity.SendPacketToSubscribers(message, delivery, channel);

    internal void CallSetup() => OnSetup();

    internal void CallSetOwnerClient(bool isOwnerClient) => OnSetOwnerClient(isOwnerClient);

    internal void CallNetworkDestroy(byte reasons) => OnNetworkDestroy(reasons);
}
