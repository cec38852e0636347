using Engine.Space;

namespace Torvane;

public static partial class GameplayUtils
{
    /// <summary>Around the object's own place; nothing without a collider.</summary>
    public static Bounds MakeLocalBoundsByCollider(Transform transform)
    {
        if (transform.GameObject.Get<Collider>() is not { } collider)
            return default;
        var bounds = collider.Bounds;
        return new Bounds(bounds.Centre - transform.Position, bounds.Size);
    }
}
