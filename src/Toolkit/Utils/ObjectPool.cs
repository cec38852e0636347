namespace Toolkit;

/// <summary>Copies of templates that are lent and taken back instead of being made and destroyed each time.</summary>
public abstract class ObjectPool<T> where T : EngineObject
{
    protected T?[] prefabs = [];

    /// <summary>What is idle: hidden below <see cref="parent"/>.</summary>
    protected Queue<T> objects = [];

    protected Transform parent = null!;

    /// <summary>What has been lent, in that order.</summary>
    public List<T> AliveList { get; private set; } = [];

    public int IdleCount => objects.Count;

    public void Init(T?[] objectPrefabs, Transform parent, int count)
    {
        prefabs = objectPrefabs;
        this.parent = parent;
        objects = new Queue<T>(count);
        for (var i = 0; i < count; i++)
            AddNewObject();
        AliveList = [];
    }

    public T Get(Transform appearance)
    {
        while (objects.TryPeek(out var next) && !next.Exists())
            objects.Dequeue();
        if (objects.Count == 0)
            AddNewObject();
        var taken = objects.Dequeue();
        var item = ObjectOf(taken);
        item.SetActive(true);
        item.Transform.SetParent(appearance, keepWorld: false);
        item.Transform.SetLocalPose(Vector3.Zero, Quaternion.Identity, Vector3.One);
        AliveList.Add(taken);
        return taken;
    }

    /// <summary>What is idle already stays so, else two borrowers would get the same object.</summary>
    public void Return(T obj)
    {
        if (objects.Contains(obj))
            return;
        PutAway(obj);
        AliveList.Remove(obj);
    }

    /// <summary>Destroys what is idle.</summary>
    public void Clear()
    {
        while (objects.TryDequeue(out var idle))
            ObjectOf(idle).Destroy();
    }

    protected abstract GameObject ObjectOf(T item);

    /// <summary>What is pooled of a new copy; none if the copy lacks it.</summary>
    protected abstract T? Find(GameObject copy);

    protected void PutAway(T item)
    {
        if (!item.Exists()) // with what it was lent to
            return;
        ObjectOf(item).Transform.SetParent(parent, keepWorld: false);
        ObjectOf(item).SetActive(false);
        objects.Enqueue(item);
    }

    private void AddNewObject()
    {
        if (prefabs is not { Length: > 0 })
        {
            Log.Error("Pool Manager: prefabs is null or empty!");
            return;
        }
        var index = SharedRandom.Range(0, prefabs.Length);
        if (!prefabs[index].Exists())
        {
            Log.Error($"Pool Manager: prefabs index {index} is null!");
            return;
        }
        var copy = ObjectOf(prefabs[index]!).Copy(parent.GameObject);
        copy.SetActive(false);
        if (Find(copy) is { } item)
            objects.Enqueue(item);
        else
            Log.Error("Pool Manager: component in prefab not found!");
    }
}
