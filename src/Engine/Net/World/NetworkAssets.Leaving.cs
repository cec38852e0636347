namespace Engine.Net;

public sealed partial class NetworkAssets
{
    internal void NetworkDestroy(NetworkIdentity identity, byte reasons)
    {
        if (identity.IsSpawned && spawned.Remove(identity.ObjectId))
            PutAway(identity, reasons);
    }

    internal void NetworkDestroy(NetworkIdentity identity, float delay) =>
        delayed.Add((Time.Now + delay, identity, identity.SpawnNumber));

    internal void RunDelayed()
    {
        for (var i = delayed.Count - 1; i >= 0; i--)
        {
            var (due, identity, spawnNumber) = delayed[i];
            if (due > Time.Now)
                continue;
            delayed.RemoveAt(i);
            if (identity.Exists() && identity.SpawnNumber == spawnNumber)
                identity.NetworkDestroy();
        }
    }

    /// <summary>The object was destroyed by other means than the network's.</summary>
    internal void Forget(NetworkIdentity identity)
    {
        if (!spawned.TryGetValue(identity.ObjectId, out var known) || known != identity)
            return;
        spawned.Remove(identity.ObjectId);
        identity.Leave(DestroyReasons.RequestedToDestroy);
    }

    /// <summary>Takes over the objects that the loaded scene has placed. They are switched off until they are spawned.</summary>
    internal void RegisterSceneObjects()
    {
        // Scenes needn't name the identity of what has networked parts.
        foreach (var behaviour in Scenes.FindAll<NetworkBehaviour>(true))
            _ = behaviour.Identity;
        foreach (var identity in Scenes.FindAll<NetworkIdentity>(true))
        {
            if (!identity.IsSceneObject || identity.IsSpawned)
                continue;
            sceneObjects[identity.GameObject.PlaceNumber] = identity;
            if (!identity.GameObject.ActiveSelf)
                continue;
            identity.GameObject.SetActive(false);
            firstSceneObjects.Add(identity);
        }
    }

    /// <summary>Those that the scene doesn't hold back.</summary>
    internal void SpawnSceneObjects()
    {
        foreach (var identity in firstSceneObjects)
        {
            if (!identity.Exists() || identity.IsSpawned)
                continue;
            identity.GameObject.SetActive(true);
            NetworkSpawn(identity);
        }
        firstSceneObjects.Clear();
    }

    /// <summary>Removes everything that is spawned.</summary>
    internal void Clear()
    {
        foreach (var identity in spawned.Values.ToArray())
        {
            if (spawned.Remove(identity.ObjectId))
                PutAway(identity, DestroyReasons.WorldCleared);
        }
        foreach (var hashAssetId in pools.Keys.ToArray())
            ClearPool(hashAssetId);
        sceneObjects.Clear();
        firstSceneObjects.Clear();
        delayed.Clear();
    }

    private void PutAway(NetworkIdentity identity, byte reasons)
    {
        identity.Leave(reasons);
        if (!identity.Exists())
            return;
        if (identity.IsSceneObject)
        {
            identity.GameObject.SetActive(false);
            return;
        }
        if (identity.poolingSize > 0 && reasons != DestroyReasons.WorldCleared)
        {
            if (!pools.TryGetValue(identity.HashAssetId, out var pool))
                pools[identity.HashAssetId] = pool = new Stack<NetworkIdentity>();
            if (pool.Count < Math.Min(identity.poolingSize, MaxPoolingSize))
            {
                identity.GameObject.SetActive(false);
                identity.ResetElements();
                pool.Push(identity);
                return;
            }
        }
        identity.GameObject.Destroy();
    }

    private void ClearPool(int hashAssetId)
    {
        if (!pools.Remove(hashAssetId, out var pool))
            return;
        foreach (var instance in pool)
        {
            if (instance.Exists())
                instance.GameObject.Destroy();
        }
    }
}
