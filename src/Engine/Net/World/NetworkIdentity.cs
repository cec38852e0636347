namespace Engine.Net;

/// <summary>Makes an object known under one number to every peer that sees it.</summary>
public sealed partial class NetworkIdentity : Component
{
    /// <summary>The template's name for all peers; its address, or its name, if nothing is stated.</summary>
    public string assetId = "";

    /// <summary>So many instances are kept for reuse instead of being destroyed.</summary>
    public int poolingSize;

    /// <summary>Stays, then owned by the server, when its owner leaves.</summary>
    public bool doNotDestroyWhenDisconnect;

    private NetworkBehaviour[] behaviours = [];
    private SyncElement[] elements = [];
    private WorldNetworkManager? manager;
    private string? hashedId;
    private int hash;
    private bool isHide;
    private bool? wasOwnerClient;

    /// <summary>Raised each time an instance is made or taken from the pool, before it is spawned.</summary>
    public event Action? GetInstance;

    /// <summary>Before it is spawned, the world that runs in this process.</summary>
    public WorldNetworkManager? Manager => manager ?? WorldNetworkManager.Current;

    public uint ObjectId { get; internal set; }

    public long ConnectionId { get; internal set; } = -1;

    public bool IsSpawned { get; private set; }

    /// <summary>Every spawn has its own number, so that a delayed action knows whether its object is still the same one.</summary>
    public int SpawnNumber { get; private set; }

    public int HashAssetId
    {
        get
        {
            if (!ReferenceEquals(hashedId, AssetId))
                (hashedId, hash) = (AssetId, TextHash.Of(AssetId));
            return hash;
        }
    }

    // Never kept in the authored field: templates made from this one would take it for theirs.
    public string AssetId => assetId.Length > 0 ? assetId : GameObject.Address is { Length: > 0 } address ? address : Name;

    /// <summary>Placed by a scene: it is switched off instead of destroyed and can come back.</summary>
    public bool IsSceneObject => GameObject.PlaceNumber != 0;

    public bool IsServer => Manager is { IsServer: true };

    public bool IsClient => Manager is { IsClient: true };

    public bool IsOwnerClient => IsSpawned && ConnectionId >= 0 && Manager is { IsClient: true } world && world.ClientConnectionId == ConnectionId;

    public bool IsOwnedByServer => ConnectionId < 0;

    /// <summary>The clients that see it; on the server.</summary>
    public List<NetworkPlayer> Subscribers { get; } = [];

    public bool HasSubscribers => Subscribers.Count > 0;

    /// <summary>Somebody in another process sees it.</summary>
    internal bool IsSeenOutside => Subscribers.Count > 1 || Subscribers.Count == 1 && !Subscribers[0].IsLocal;

    /// <summary>Only its owner sees a hidden object.</summary>
    public bool IsHide
    {
        get => isHide;
        set
        {
            if (isHide == value)
                return;
            isHide = value;
            if (IsSpawned && IsServer)
                Manager!.RefreshSubscribers(this);
        }
    }

    internal ReadOnlySpan<NetworkBehaviour> Behaviours => behaviours;

    internal ReadOnlySpan<SyncElement> Elements => elements;

    /// <summary>Changes the owner; below 0 it is the server. Only on the server.</summary>
    public void SetOwnerClient(long connectionId)
    {
        if (IsSpawned && IsServer)
            Manager!.SetOwner(this, connectionId);
    }

    public void NetworkDestroy()
    {
        if (IsSpawned && IsServer)
            Manager!.Assets.NetworkDestroy(this, DestroyReasons.RequestedToDestroy);
    }

    /// <summary>After so many seconds of scaled time, if it is still the same spawn.</summary>
    public void NetworkDestroy(float delay)
    {
        if (IsSpawned && IsServer)
            Manager!.Assets.NetworkDestroy(this, delay);
    }

    public void SendPacketToSubscribers(NetWriter message, Delivery delivery = Delivery.ReliableOrdered, byte channel = 0)
    {
        if (HasSubscribers)
            manager!.SendToSubscribers(this, message.Written, delivery, channel);
    }

    /// <summary>Tells sets of subscribers apart: equal sets have equal keys.</summary>
    internal ulong SubscribersKey;

    /// <summary>Has a change that the next tick sends.</summary>
    internal void Enqueue()
    {
        if (IsQueued)
            return;
        IsQueued = true;
        manager!.Enqueue(this);
    }

    internal bool IsQueued;

    // The interest manager's round in which somebody saw it, and sees it.
    internal int WasSeen;
    internal int IsSeen;

    internal void RaiseGetInstance() => GetInstance?.Invoke();

    /// <summary>Finds the parts that travel; their order is the same on every peer.</summary>
    internal void Gather()
    {
        if (behaviours.Length > 0)
            return;
        behaviours = [.. GameObject.GetAllInChildren<NetworkBehaviour>(true).Where(found => found.Identity == this)];
        var all = new List<SyncElement>();
        for (var i = 0; i < behaviours.Length; i++)
        {
            behaviours[i].Number = i;
            BehaviourParts.Of(behaviours[i].GetType()).AddElements(behaviours[i], all);
        }
        elements = [.. all];
        for (var i = 0; i < elements.Length; i++)
            elements[i].Bind(this, i);
    }

    /// <summary>The values are in place: from here on the object takes part.</summary>
    internal void Setup(WorldNetworkManager world)
    {
        manager = world;
        IsSpawned = true;
        SpawnNumber++;
        wasOwnerClient = null;
        foreach (var behaviour in behaviours)
            Guard(behaviour, static (target, _) => target.CallSetup(), 0);
        foreach (var element in elements)
            element.RaiseInitial();
        TellOwner();
    }

    internal void TellOwner()
    {
        var isOwner = IsOwnerClient;
        if (wasOwnerClient == isOwner)
            return;
        wasOwnerClient = isOwner;
        foreach (var behaviour in behaviours)
            Guard(behaviour, static (target, answer) => target.CallSetOwnerClient(answer != 0), isOwner ? 1 : 0);
    }

    internal void Leave(byte reasons)
    {
        foreach (var behaviour in behaviours)
            Guard(behaviour, static (target, why) => target.CallNetworkDestroy((byte)why), reasons);
        // What the hooks still changed or called reaches the clients first.
        manager!.TellLeaving(this, reasons);
        IsSpawned = false;
        ConnectionId = -1;
        DropChanges();
    }

    /// <summary>Nobody is to be told what waits.</summary>
    internal void DropChanges()
    {
        foreach (var element in elements)
            element.Drop();
    }

    /// <summary>Makes a used instance equal to a new one.</summary>
    internal void ResetElements()
    {
        foreach (var element in elements)
            element.Reset();
    }

    protected override void OnDestroyed()
    {
        if (IsSpawned)
            manager?.Assets.Forget(this);
    }

    private static void Guard(NetworkBehaviour behaviour, Action<NetworkBehaviour, int> hook, int argument)
    {
        try
        {
            hook(behaviour, argument);
        }
        catch (Exception error)
        {
            Log.Error(error, $"{behaviour.Name}: a network hook of {behaviour.GetType().Name} failed");
        }
    }
}
