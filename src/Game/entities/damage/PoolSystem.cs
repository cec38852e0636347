/*
 * Keeps a queue of inactive instances for each template and lends them out instead of making new
 * copies. GetInstance takes an idle one or copies the template, places it and only then activates
 * it. PushBack switches it off and queues it under its ObjectPrefab, or destroys it if that queue
 * is full or gone. The queues are static and outlast a scene, so what is taken from them is
 * checked for existence first.
 */
using Engine.Net;

namespace Torvane;

/// <summary>Idle instances of effects and of whatever carries damage, by their template.</summary>
public static class PoolSystem
{
    private const int limitDeactiveCount = 32;

    private static readonly Dictionary<IPoolDescriptor, Queue<IPoolDescriptor>> pooledObjects = [];
    /// <summary>
    /// Raised only by PushBack, not by the copies that InitPool and AddPool make; therefore
    /// TakeIdle keeps it from falling below zero.
    /// </summary>
    private static int totalDeactiveCount;

    public static void InitPool(IPoolDescriptor? prefab, bool preventPrepareOrCreatePrefabObject = false)
    {
        if (!prefab.Exists())
        {
            Log.Warning($"[PoolSystem] Cannot init prefab: {prefab}");
            return;
        }
        if (pooledObjects.ContainsKey(prefab))
            return;
        prefab.InitPrefab();
        var queue = new Queue<IPoolDescriptor>();
        pooledObjects.Add(prefab, queue);
        // Starting at int.MaxValue skips the loop, so the template is registered with an empty
        // queue.
        for (var i = preventPrepareOrCreatePrefabObject ? int.MaxValue : 0; i < SizeOf(prefab); i++)
            queue.Enqueue(MakeIdle(prefab));
    }

    /// <summary>
    /// Adds one idle copy at each call, whereas InitPool fills the queue once and then leaves a
    /// known template alone.
    /// </summary>
    public static void AddPool(IPoolDescriptor? prefab)
    {
        if (!prefab.Exists())
        {
            Log.Warning($"[PoolSystem] Cannot add prefab: {prefab}");
            return;
        }
        prefab.InitPrefab();
        if (!pooledObjects.TryGetValue(prefab, out var queue))
            pooledObjects.Add(prefab, queue = new());
        queue.Enqueue(MakeIdle(prefab));
    }

    public static T? GetInstance<T>(T? prefab, Action<T>? onBeforeActivated = null) where T : class, IPoolDescriptor =>
        GetInstance(prefab, Vector3.Zero, Quaternion.Identity, onBeforeActivated);

    public static T? GetInstance<T>(T? prefab, Vector3 position, Quaternion rotation, Action<T>? onBeforeActivated = null)
        where T : class, IPoolDescriptor
    {
        if (!prefab.Exists())
        {
            Log.Error("PoolSystem.GetInstance 'prefab' is null please check your prefab assingment");
            return null;
        }
        if (!pooledObjects.ContainsKey(prefab))
            AddPool(prefab);
        var instance = (T)(TakeIdle(prefab) ?? MakeIdle(prefab));
        // The instance is still inactive and not yet placed, so a pose set in this callback is
        // overwritten below.
        onBeforeActivated?.Invoke(instance);
        instance.ObjectPrefab = prefab;
        // Comes before the activation, because OnEnabled may read the position: a missile starts
        // its first sweep there.
        instance.Transform.SetPose(position, rotation);
        instance.GameObject.SetActive(true);
        instance.OnGetInstance();
        return instance;
    }

    /// <summary>When too many lie idle all of them go, so that a long fight leaves no heap behind.</summary>
    public static void PushBack<T>(T? instance) where T : class, IPoolDescriptor
    {
        if (!instance.Exists())
        {
            Log.Warning("[PoolSystem] Cannot push back. The instance's is empty.");
            return;
        }
        if (instance.ObjectPrefab is not { } prefab)
        {
            Log.Warning($"[PoolSystem] Cannot push back ({instance.GameObject.Name}). The instance's prefab is empty");
            return;
        }
        // After Clear the template is unknown until its next use, so instances still out at that
        // time end here. With a size of 30 the thirty-first idle one does too.
        if (!pooledObjects.TryGetValue(prefab, out var queue) || queue.Count >= SizeOf(prefab))
        {
            instance.GameObject.Destroy();
            return;
        }
        instance.GameObject.SetActive(false);
        queue.Enqueue(instance);
        // The thirty-third counted instance empties all queues, the one just added included.
        if (++totalDeactiveCount > limitDeactiveCount)
            Clear();
    }

    public static void Clear()
    {
        foreach (var queue in pooledObjects.Values)
        {
            foreach (var instance in queue)
            {
                if (instance.Exists())
                    instance.GameObject.Destroy();
            }
        }
        pooledObjects.Clear();
        totalDeactiveCount = 0;
    }

    private static int SizeOf(IPoolDescriptor prefab) => Math.Min(prefab.PoolSize, NetworkAssets.MaxPoolingSize);

    // Those of a scene that has closed are gone.
    private static IPoolDescriptor? TakeIdle(IPoolDescriptor prefab)
    {
        // Needs a registered template; GetInstance sees to that before it calls.
        var queue = pooledObjects[prefab];
        while (queue.TryDequeue(out var instance))
        {
            totalDeactiveCount = Math.Max(totalDeactiveCount - 1, 0);
            if (instance.Exists())
                return instance;
        }
        return null;
    }

    private static IPoolDescriptor MakeIdle(IPoolDescriptor prefab)
    {
        // Copied inactive, so that OnEnabled doesn't run before GetInstance has placed it.
        var instance = (IPoolDescriptor)((Component)prefab).Copy(active: false);
        instance.ObjectPrefab = prefab;
        return instance;
    }
}
