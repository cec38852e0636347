/*
 * Gives a component the life cycle of the pool, with an event for each stage. PushBack runs
 * OnPushBack while the instance is still out, and only then hands it to PoolSystem, which stores
 * or destroys it.
 */
namespace Torvane;

public partial class PoolDescriptor : Component, IPoolDescriptor
{
    public int poolSize = 30;
    public AuthoredEvent onInitPrefab = new();
    public AuthoredEvent onGetInstance = new();
    public AuthoredEvent onPushBack = new();

    public virtual IPoolDescriptor? ObjectPrefab { get; set; }

    public virtual int PoolSize => poolSize;

    public virtual void InitPrefab() => onInitPrefab.Invoke();

    public virtual void OnGetInstance() => onGetInstance.Invoke();

    /// <summary>After so many seconds of game time, if it wasn't given back and taken again meanwhile.</summary>
    public void PushBack(float delay) => StartRoutine(PushBackLater(delay));

    public virtual void PushBack()
    {
        OnPushBack();
        PoolSystem.PushBack(this);
    }

    protected virtual void OnPushBack() => onPushBack.Invoke();

    private IEnumerator<Wait> PushBackLater(float delay)
    {
        // Whole milliseconds, the rest is cut off: 0.25 seconds wait 250.
        yield return Wait.Milliseconds((int)(delay * 1000));
        PushBack();
    }
}
