using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Engine.Net;

/// <summary>The templates that can be spawned, and everything that is spawned.</summary>
public sealed partial class NetworkAssets
{
    /// <summary>However many instances a template wants to keep for reuse, no more are.</summary>
    public static int MaxPoolingSize { get; set; } = 8;

    private readonly WorldNetworkManager manager;
    private readonly Dictionary<int, NetworkIdentity> templates = [];
    private readonly Dictionary<int, Stack<NetworkIdentity>> pools = [];
    private readonly Dictionary<uint, NetworkIdentity> spawned = [];
    private readonly Dictionary<uint, NetworkIdentity> sceneObjects = [];
    private readonly List<NetworkIdentity> firstSceneObjects = [];
    private readonly List<(double Due, NetworkIdentity Identity, int SpawnNumber)> delayed = [];
    private uint lastObjectId;

    internal NetworkAssets(WorldNetworkManager manager) => this.manager = manager;

    /// <summary>The scene that a server opens and its clients follow to; none if empty.</summary>
    public string onlineScene = "";

    /// <summary>The scene after the network has stopped; none if empty.</summary>
    public string offlineScene = "";

    /// <summary>Raised for each object that was spawned, when its hooks have run.</summary>
    public event Action<NetworkIdentity>? ObjectSpawned;

    /// <summary>In the order of spawning.</summary>
    public Dictionary<uint, NetworkIdentity>.ValueCollection SpawnedObjects => spawned.Values;

    public void RegisterPrefab(NetworkIdentity template)
    {
        if (templates.TryGetValue(template.HashAssetId, out var known) && known != template && known.Exists())
            Log.Error($"the templates {known.AssetId} and {template.AssetId} have the same number; one needs another {nameof(NetworkIdentity.assetId)}");
        else
            templates[template.HashAssetId] = template;
    }

    public void UnregisterPrefab(NetworkIdentity template)
    {
        templates.Remove(template.HashAssetId);
        ClearPool(template.HashAssetId);
    }

    public bool TryGetSpawnedObject(uint objectId, [NotNullWhen(true)] out NetworkIdentity? identity) =>
        spawned.TryGetValue(objectId, out identity) && identity.Exists();

    public bool TryGetSpawnedObject<T>(uint objectId, [NotNullWhen(true)] out T? found) where T : class
    {
        found = TryGetSpawnedObject(objectId, out var identity) ? identity.Get<T>() : null;
        return found is not null;
    }

    /// <summary>A new or reused instance of a registered template, not yet spawned, so that values can be set before.</summary>
    public NetworkIdentity? GetObjectInstance(int hashAssetId, Vector3 position, Quaternion rotation)
    {
        if (!templates.TryGetValue(hashAssetId, out var template) || !template.Exists())
        {
            Log.Error($"no template is registered under {hashAssetId}");
            return null;
        }
        var instance = TakePooled(hashAssetId);
        if (instance is not null)
        {
            instance.Transform.SetPose(position, rotation);
            instance.GameObject.SetActive(true);
        }
        else
        {
            instance = template.GameObject.Copy(null, position, rotation, true).Get<NetworkIdentity>()!;
        }
        instance.RaiseGetInstance();
        return instance;
    }

    /// <summary>Shows an instance to the clients, under a new number unless one is stated. Below 0 the server owns it.</summary>
    public NetworkIdentity? NetworkSpawn(NetworkIdentity instance, uint objectId = 0, long connectionId = -1)
    {
        if (!manager.IsServer)
        {
            Log.Warning($"{instance.Name}: only a server spawns objects");
            return null;
        }
        if (instance.IsSpawned)
            return instance;
        instance.ObjectId = objectId != 0 ? objectId : instance.IsSceneObject ? instance.GameObject.PlaceNumber : NextObjectId();
        if (!spawned.TryAdd(instance.ObjectId, instance))
        {
            Log.Error($"{instance.Name}: another object is spawned as {instance.ObjectId}");
            return null;
        }
        instance.ConnectionId = connectionId;
        instance.Gather();
        manager.JoinOwner(instance);
        instance.Setup(manager);
        if (instance.IsSpawned)
            manager.RefreshSubscribers(instance);
        ObjectSpawned?.Invoke(instance);
        return instance;
    }

    public NetworkIdentity? NetworkSpawn(int hashAssetId, Vector3 position, Quaternion rotation, uint objectId = 0, long connectionId = -1) =>
        GetObjectInstance(hashAssetId, position, rotation) is { } instance ? NetworkSpawn(instance, objectId, connectionId) : null;

    /// <summary>Brings an object of the scene back, as the same object.</summary>
    public NetworkIdentity? NetworkSpawnScene(uint objectId, Vector3 position, Quaternion rotation, long connectionId = -1)
    {
        if (!sceneObjects.TryGetValue(objectId, out var instance) || !instance.Exists())
        {
            Log.Error($"the scene has no object {objectId}");
            return null;
        }
        instance.Transform.SetPose(position, rotation);
        instance.GameObject.SetActive(true);
        return NetworkSpawn(instance, objectId, connectionId);
    }

    private uint NextObjectId()
    {
        do
            lastObjectId++;
        while (lastObjectId == 0 || spawned.ContainsKey(lastObjectId) || sceneObjects.ContainsKey(lastObjectId));
        return lastObjectId;
    }

    private NetworkIdentity? TakePooled(int hashAssetId)
    {
        if (!pools.TryGetValue(hashAssetId, out var pool))
            return null;
        while (pool.TryPop(out var instance))
        {
            if (instance.Exists())
                return instance;
        }
        return null;
    }
}
