/*
 * Gives back everything lent at once, and tells the pool how component and object lead to each
 * other.
 */
namespace Toolkit;

/// <summary>Lends components, and with them their objects.</summary>
public class PoolManager<T> : ObjectPool<T> where T : Component
{
    public void ReturnAll()
    {
        foreach (var lent in AliveList)
            PutAway(lent);
        // Emptied only after the loop that walks it.
        AliveList.Clear();
    }

    protected override GameObject ObjectOf(T item) => item.GameObject;

    protected override T? Find(GameObject copy) => copy.Get<T>();
}
