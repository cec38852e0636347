namespace Torvane;

/// <summary>Comes and goes so often that its instances are reused.</summary>
public partial interface IPoolDescriptor
{
    /// <summary>The template of this instance.</summary>
    IPoolDescriptor? ObjectPrefab { get; set; }

    GameObject GameObject { get; }

    Transform Transform { get; }

    /// <summary>So many idle instances are kept.</summary>
    int PoolSize { get; }

    void InitPrefab();

    void OnGetInstance();
}
