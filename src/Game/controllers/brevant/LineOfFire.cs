using Engine.Net;
using Engine.Space;

namespace Torvane;

/// <summary>The way of an arrow: whatever stops it or hides its target.</summary>
internal static class LineOfFire
{
    private static readonly float[] lifts = [0.35f, 0.7f]; // metres above the shoulders
    private static readonly Hit[] obstacles = new Hit[16];

    /// <summary>Behind an edge of the ground the bow is raised until the arrow clears it.</summary>
    /// <param name="mustBeSeen">A tree beside the archer stops no arrow, but hides him, and so does another beast.</param>
    /// <param name="isForHimAlone">Another beast in the way stops it, too.</param>
    /// <returns>None if something stands between them.</returns>
    public static Vector3? FindStart(
        BasePlayerCharacterEntity archer, bool isLeftHand, Vector3 hand, Vector3 place, IDamageableEntity target, bool mustBeSeen = false,
        bool isForHimAlone = false)
    {
        var fliesPast = !mustBeSeen && archer.GetWeaponDamageInfo(ref isLeftHand).damageType == DamageType.Missile;
        if (!IsStopped(archer, hand, place, target, mustBeSeen || isForHimAlone, fliesPast))
            return hand;
        var shoulders = archer.MissileDamageTransform.Position.Y;
        foreach (var lift in lifts)
        {
            var start = hand with { Y = shoulders + lift };
            if (!IsStopped(archer, start, place, target, mustBeSeen || isForHimAlone, fliesPast))
                return start;
        }
        return null;
    }

    private static bool IsStopped(BasePlayerCharacterEntity archer, Vector3 from, Vector3 place, IDamageableEntity target, bool stopsAtBeasts, bool fliesPast)
    {
        var way = place - from;
        Vector3 aim = new CompactDirection(way.Normalized()); // as exact as shots are
        var game = GameInstance.Singleton;
        var layers = game.MixWithAttackObstacleLayers(
            1 << game.buildingLayer | 1 << game.harvestableLayer | (stopsAtBeasts ? 1 << game.monsterLayer : 0));
        var count = Physics.Raycast(from, aim.Normalized(), way.Length(), obstacles, layers);
        for (var i = 0; i < count; i++)
        {
            if (IsStoppingShots(archer, obstacles[i].GameObject, target)
                && !(fliesPast && MissileDamageEntity.IsOwnCover(obstacles[i].GameObject, archer.GetInfo(), obstacles[i].Point)))
                return true;
        }
        return false;
    }

    private static bool IsStoppingShots(BasePlayerCharacterEntity archer, GameObject obstacle, IDamageableEntity target)
    {
        if (obstacle.TryGet<IUnHittable>(out _))
            return false;
        return obstacle.TryGet<DamageableHitBox>(out var part)
            ? part.Entity != target.Entity && !part.IsDead() && part.CanReceiveDamageFrom(archer.GetInfo())
            : !GameInstance.Singleton.IsDamageableLayer(obstacle.Layer);
    }
}
