/*
 * Asks what stands within a sphere and sorts out the colliders that matter: those of one target,
 * its hit boxes, or all entities of a kind. Each method runs OverlapObjects and then walks through
 * the shared overlap buffer, so whatever an earlier overlap query on the same functions had found
 * is gone afterwards. Triggers are included throughout.
 */
using Engine.Space;

namespace Torvane;

public static partial class PhysicFunctionsExtensions
{
    /// <summary>True if any part of the target is within reach, though its middle may be farther away.</summary>
    public static bool IsGameEntityInDistance<T>(
        this IPhysicFunctions functions,
        T? targetEntity,
        Vector3 position,
        float distance,
        bool includeUnHittable
    )
        where T : class, ITargetableEntity
    {
        if (!targetEntity.Exists() || !targetEntity.EntityTransform.GameObject.Exists())
            return false;
        // The shift makes a mask of the target's layer alone: layer 8 gives 256. Colliders on
        // other layers are not met.
        var count = functions.OverlapObjects(position, distance, 1 << targetEntity.EntityGameObject.Layer, false, Triggers.Include);
        for (var i = 0; i < count; i++)
        {
            var found = functions.GetOverlapObject(i);
            if (!includeUnHittable && found.Get<IUnHittable>() is not null)
                continue;
            // Compares game objects, since the component that is found may be another one than the
            // target that was passed.
            if (found.Get<ITargetableEntity>()?.EntityGameObject == targetEntity.EntityGameObject)
                return true;
        }
        return false;
    }

    public static bool IsGameEntityHitBoxInDistance<T>(
        this IPhysicFunctions functions,
        T targetEntity,
        Vector3 position,
        float distance,
        bool includeUnHittable
    )
        where T : class, IGameEntity
    {
        // Unlike the method above, this one doesn't check the target first, so the caller must
        // pass one that exists.
        var count = functions.OverlapObjects(position, distance, 1 << targetEntity.Entity.GameObject.Layer, false, Triggers.Include);
        for (var i = 0; i < count; i++)
        {
            var found = functions.GetOverlapObject(i);
            if (!includeUnHittable && found.Get<IUnHittable>() is not null)
                continue;
            if (found.Get<DamageableHitBox>() is { } box && box.Entity == targetEntity.Entity)
                return true;
        }
        return false;
    }

    /// <summary>Each entity once, however many of its colliders are met.</summary>
    public static List<T> FindGameEntitiesInDistance<T>(this IPhysicFunctions functions, Vector3 position, float distance, int layerMask)
        where T : class, IGameEntity
    {
        var result = new List<T>();
        var count = functions.OverlapObjects(position, distance, layerMask, false, Triggers.Include);
        for (var i = 0; i < count; i++)
        {
            // Colliders without an entity, or with one of another type than T, are passed over.
            if (functions.GetOverlapObject(i).Get<IGameEntity>()?.Entity is T entity && entity.Exists() && !result.Contains(entity))
                result.Add(entity);
        }
        return result;
    }
}
