/*
 * Asks FindPhysicFunctions for the colliders in a sphere, turns each hit into its entity with
 * GetFound and sifts them with IsEntityWhichLookingFor. The shorter overloads only fill in the
 * character's own position as origin, or ask for the living only, and end in the same two loops.
 * Hits are read by index from the last overlap query, so another query must not run on the same
 * functions before the loop is done. The distance checks at the end serve requests that name one
 * known entity, and widen the distance by FIND_ENTITY_DISTANCE_BUFFER.
 */
using System.Globalization;

namespace Torvane;

/// <summary>Finds who and what is near. Everything is found once, however many colliders it has.</summary>
public abstract partial class BaseCharacterEntity
{
    /// <summary>
    /// Joins both parts into one key, so that places of the same kind stay apart: "ring" with slot
    /// 1 gives "ring:1".
    /// </summary>
    public string GetEquipPosition(string equipPositionId, byte equipSlotIndex) =>
        equipPositionId + ":" + equipSlotIndex.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// The character himself never matches. The three relation flags add up, so ally and enemy
    /// together accept either, and with none of them set nothing is found.
    /// </summary>
    public bool IsEntityWhichLookingFor(
        DamageableEntity? entity,
        bool findForAlive,
        bool findForAlly,
        bool findForEnemy,
        bool findForNeutral,
        bool findInFov = false,
        float fov = 0
    )
    {
        // With findForAlive false the dead are let in as well as the living; it doesn't search for
        // the dead alone.
        if (!entity.Exists() || entity == this || findForAlive && entity.IsDead())
            return false;
        // Without findInFov the angle isn't looked at, so its default of 0 shuts nobody out.
        if (findInFov && !IsPositionInFov(fov, entity.EntityTransform.Position))
            return false;
        var info = GetInfo();
        return findForAlly && entity.IsAlly(info) || findForEnemy && entity.IsEnemy(info) || findForNeutral && entity.IsNeutral(info);
    }

    /// <summary>
    /// Makes a new list for each call, which the caller may keep.
    /// </summary>
    public List<T> FindEntities<T>(
        Vector3 origin,
        float distance,
        bool findForAlive,
        bool findForAlly,
        bool findForEnemy,
        bool findForNeutral,
        int overlapMask,
        bool findInFov = false,
        float fov = 0
    )
        where T : DamageableEntity
    {
        var result = new List<T>();
        FindEntities(result, origin, distance, findForAlive, findForAlly, findForEnemy, findForNeutral, overlapMask, findInFov, fov);
        return result;
    }

    /// <summary>For those who look again and again.</summary>
    public void FindEntities<T>(
        List<T> result,
        Vector3 origin,
        float distance,
        bool findForAlive,
        bool findForAlly,
        bool findForEnemy,
        bool findForNeutral,
        int overlapMask,
        bool findInFov = false,
        float fov = 0
    )
        where T : DamageableEntity
    {
        // What the list held before is dropped, so a caller can pass the same one each time and
        // spare the allocation.
        result.Clear();
        var count = FindPhysicFunctions.OverlapObjects(origin, distance, overlapMask);
        for (var i = 0; i < count; i++)
        {
            // An entity with three colliders comes up three times here, and Contains lets it in
            // once. It is asked before the filter, which spares the relation tests for those
            // already in.
            if (GetFound<T>(i) is { } found
                && !result.Contains(found)
                && IsEntityWhichLookingFor(found, findForAlive, findForAlly, findForEnemy, findForNeutral, findInFov, fov))
                result.Add(found);
        }
    }

    public List<T> FindEntities<T>(
        float distance,
        bool findForAlive,
        bool findForAlly,
        bool findForEnemy,
        bool findForNeutral,
        int overlapMask,
        bool findInFov = false,
        float fov = 0
    )
        where T : DamageableEntity =>
        FindEntities<T>(
            EntityTransform.Position, distance, findForAlive, findForAlly, findForEnemy, findForNeutral, overlapMask, findInFov, fov);

    /// <summary>
    /// Fixes findForAlive to true; the rest is passed on unchanged.
    /// </summary>
    public List<T> FindAliveEntities<T>(
        Vector3 origin,
        float distance,
        bool findForAlly,
        bool findForEnemy,
        bool findForNeutral,
        int overlapMask,
        bool findInFov = false,
        float fov = 0
    )
        where T : DamageableEntity =>
        FindEntities<T>(origin, distance, true, findForAlly, findForEnemy, findForNeutral, overlapMask, findInFov, fov);

    public List<T> FindAliveEntities<T>(
        float distance,
        bool findForAlly,
        bool findForEnemy,
        bool findForNeutral,
        int overlapMask,
        bool findInFov = false,
        float fov = 0
    )
        where T : DamageableEntity =>
        FindAliveEntities<T>(EntityTransform.Position, distance, findForAlly, findForEnemy, findForNeutral, overlapMask, findInFov, fov);

    /// <summary>The nearest to the character, wherever the search begins.</summary>
    public T? FindNearestEntity<T>(
        Vector3 origin,
        float distance,
        bool findForAliveOnly,
        bool findForAlly,
        bool findForEnemy,
        bool findForNeutral,
        int overlapMask,
        bool findInFov = false,
        float fov = 0
    )
        where T : DamageableEntity
    {
        // Stays null if nobody passes the filter, so the caller must expect that.
        T? nearest = null;
        var nearestDistance = float.MaxValue;
        var count = FindPhysicFunctions.OverlapObjects(origin, distance, overlapMask);
        for (var i = 0; i < count; i++)
        {
            // A further collider of the best one so far can't improve on it. Repeats of others
            // need no list, as the distance test below or the filter turns them away again.
            if (GetFound<T>(i) is not { } found || found == nearest)
                continue;
            // Squared distances sort like real ones, 9 before 16 as 3 before 4, and spare the
            // root.
            var foundDistance = Vector3.DistanceSquared(EntityTransform.Position, found.EntityTransform.Position);
            // The cheap comparison goes first, so the filter runs only for those who would win. On
            // equal distance the one found first stays.
            if (foundDistance >= nearestDistance
                || !IsEntityWhichLookingFor(found, findForAliveOnly, findForAlly, findForEnemy, findForNeutral, findInFov, fov))
                continue;
            (nearest, nearestDistance) = (found, foundDistance);
        }
        return nearest;
    }

    public T? FindNearestAliveEntity<T>(
        Vector3 origin,
        float distance,
        bool findForAlly,
        bool findForEnemy,
        bool findForNeutral,
        int overlapMask,
        bool findInFov = false,
        float fov = 0
    )
        where T : DamageableEntity =>
        FindNearestEntity<T>(origin, distance, true, findForAlly, findForEnemy, findForNeutral, overlapMask, findInFov, fov);

    public T? FindNearestAliveEntity<T>(
        float distance,
        bool findForAlly,
        bool findForEnemy,
        bool findForNeutral,
        int overlapMask,
        bool findInFov = false,
        float fov = 0
    )
        where T : DamageableEntity =>
        FindNearestAliveEntity<T>(EntityTransform.Position, distance, findForAlly, findForEnemy, findForNeutral, overlapMask, findInFov, fov);

    /// <summary>
    /// The overlap mask chooses the layers, and the buffer makes the search reach a little past the
    /// distance asked for.
    /// </summary>
    public List<T> FindGameEntitiesInDistance<T>(float distance, int overlapMask) where T : class, IGameEntity =>
        FindPhysicFunctions.FindGameEntitiesInDistance<T>(EntityTransform.Position, distance + FIND_ENTITY_DISTANCE_BUFFER, overlapMask);

    /// <summary>
    /// Measures with the target's own activatable distance. Exists comes first, because that
    /// distance can't be asked of a missing target; the answer is then false.
    /// </summary>
    public bool IsGameEntityInDistance<T>(T? targetEntity, bool includeUnHittable = true) where T : class, IBaseActivatableEntity =>
        targetEntity.Exists() && IsGameEntityInDistance(targetEntity, targetEntity.GetActivatableDistance(), includeUnHittable);

    public bool IsGameEntityInDistance<T>(T? targetEntity, float distance, bool includeUnHittable = true) where T : class, ITargetableEntity =>
        FindPhysicFunctions.IsGameEntityInDistance(
            targetEntity, EntityTransform.Position, distance + FIND_ENTITY_DISTANCE_BUFFER, includeUnHittable);

    /// <summary>
    /// Null if the collider carries no damageable part, or if its entity is of another kind than T.
    /// Going through Entity brings several parts of one body back to the same owner, which the
    /// checks for repeats rely on.
    /// </summary>
    private T? GetFound<T>(int index) where T : DamageableEntity =>
        FindPhysicFunctions.GetOverlapObject(index).Get<IDamageableEntity>()?.Entity as T;
}
