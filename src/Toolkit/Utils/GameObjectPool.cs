/*
 * The pooled item is the object itself, so both conversions return their argument.
 */
namespace Toolkit;

/// <summary>Lends whole objects.</summary>
public class GameObjectPool : ObjectPool<GameObject>
{
    protected override GameObject ObjectOf(GameObject item) => item;

    protected override GameObject Find(GameObject copy) => copy;
}
