/*
 * Judges by slope, solid things and stones whether a beast has room at a place. IsAt agrees at
 * once on a flat map or where there is no terrain. Otherwise it takes a reach from the beast's own
 * collider and tests the ground's normal, a box around the place and points on the terrain,
 * stopping at the first test that fails. The box test writes into one shared array, so two calls
 * must not overlap.
 */
using Engine.Pictures;
using Engine.Space;

namespace Torvane;

/// <summary>Where a beast may stand about or lie: on gentle ground, with nothing in reach of its head and tail.</summary>
internal static class RoomToRest
{
    /// <summary>
    /// The upward part of a unit normal is the cosine of the slope, so 0.94 allows about 20
    /// degrees.
    /// </summary>
    private const float Gentle = 0.94f; // how far up the ground looks
    private const float LowStone = 0.12f; // metres; it steps over that
    private const float Knee = 0.3f;
    private const float HalfHeight = 0.35f;
    private const float BeyondBody = 0.25f; // head and tail reach farther than what others run into
    private const int Sides = 8;

    private static readonly Collider[] met = new Collider[12];

    public static bool IsAt(Vector3 place, BaseMonsterCharacterEntity beast) =>
        MapPlane.IsFlat || Scenes.FindFirst<TerrainCollider>()?.Terrain is not { } ground || IsAt(place, beast, ground);

    private static bool IsAt(Vector3 place, BaseMonsterCharacterEntity beast, Terrain ground)
    {
        var reach = FindReach(beast);
        var height = ground.HeightAt(place.X, place.Z);
        return ground.NormalAt(place.X, place.Z).Y > Gentle && !IsInSolid(place with { Y = height }, reach, beast) && !IsOnStone(ground, place, reach);
    }

    /// <summary>
    /// A capsule lying along X or Z counts with half its length: a height of 2 gives 1 + 0.25 =
    /// 1.25. Any other capsule counts with its radius, and without one only 0.25 is left.
    /// </summary>
    private static float FindReach(BaseMonsterCharacterEntity beast) =>
        BeyondBody + (beast.Get<Collider>() is CapsuleCollider { Axis: 0 or 2 } body ? body.Height / 2 : beast.Get<CapsuleCollider>()?.Radius ?? 0);

    private static bool IsInSolid(Vector3 place, float reach, BaseMonsterCharacterEntity beast)
    {
        var game = GameInstance.Singleton;
        var solid = game.GetGameEntityGroundDetectionLayerMask() | game.MixWithAttackObstacleLayers(1 << game.monsterLayer | 1 << game.npcLayer);
        // The box reaches from 0.3 to 1 metre above the ground, so whatever stays below the knee
        // is left to the stone test.
        var count = Physics.OverlapBox(place + Vector3.UnitY * (Knee + HalfHeight), new(reach, HalfHeight, reach), Quaternion.Identity, met, solid, Triggers.Ignore);
        var isFree = true;
        foreach (var thing in met.AsSpan(0, count))
            isFree &= thing is TerrainCollider || thing.Transform.IsWithin(beast.EntityTransform);
        // The static array would otherwise hold on to colliders that have since been destroyed.
        Array.Clear(met);
        return !isFree;
    }

    // Many are too low to stop anybody.
    private static bool IsOnStone(Terrain ground, Vector3 place, float reach)
    {
        // Every 45 degrees, at the full and at half the reach; with the middle that makes 17
        // points.
        for (var i = 0; i < Sides; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / Sides);
            if (ground.FindStoneOver(place.X + sin * reach, place.Z + cos * reach) > LowStone
                || ground.FindStoneOver(place.X + sin * reach / 2, place.Z + cos * reach / 2) > LowStone)
                return true;
        }
        return ground.FindStoneOver(place.X, place.Z) > LowStone;
    }
}
