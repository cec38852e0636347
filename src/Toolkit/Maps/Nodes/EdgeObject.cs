namespace Toolkit;

/// <summary>A way between places that is seen.</summary>
public abstract class EdgeObject<T> : Component where T : BaseEdgeMasterData
{
    [RunTime] public T Data = null!;

    public EdgeKey Key => Data.key;

    public virtual void Init(T data)
    {
        Data = data;
        CreateEnvironment();
    }

    protected abstract void CreateEnvironment();
}
