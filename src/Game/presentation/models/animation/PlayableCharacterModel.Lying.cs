using Engine.Space;

namespace Torvane;

// The dead fall the way they were struck, but nobody lies in a rock: he falls beside it, or slides off it. On a slope he lies along it.
public partial class PlayableCharacterModel
{
    private const float BesideRock = 0.45f; // between two ways to fall
    private const float LiesAt = 0.35f; // metres above the ground
    private const float HalfWidth = 0.25f;
    private const float Steep = 0.6f; // of 1; on what is flatter one can lie
    private const float HighestEnd = 2; // above his feet, or below them

    private static readonly Hit[] hits = new Hit[4];

    private float _fallTurn;
    private Vector3 _fallAside;
    private Quaternion _fallTilt;
    private float _fallLift;

    private void FindPlaceToLie()
    {
        var to = Vector3.Transform(fallsTo, Transform.Rotation);
        var wanted = Math.Clamp(MathF.Atan2(Vector3.Cross(to, _blowWay).Y, Vector3.Dot(to, _blowWay)), -LargestTurn, LargestTurn);
        var length = CacheEntity.Exists() && CacheEntity.TryGet<Collider>(out var body) ? body.Bounds.Size.Y : 0;
        var needed = length + recoil * FallsFarther;
        (_fallTurn, _fallAside) = (wanted, Vector3.Zero);
        var most = FindRoom(wanted, out var way);
        for (var turn = -LargestTurn; turn <= LargestTurn && most < needed; turn += BesideRock)
        {
            var room = FindRoom(turn, out var other);
            if (room > most)
                (_fallTurn, most, way) = (turn, room, other);
        }
        _fallAside = way * (most - needed);
        LieOnGround(way * length);

        float FindRoom(float turn, out Vector3 way)
        {
            way = Vector3.Transform(to, Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn));
            var game = GameInstance.Singleton;
            var solid = game.MixWithAttackObstacleLayers(1 << game.harvestableLayer | 1 << game.buildingLayer);
            var count = Physics.SphereCast(Transform.Position + Vector3.UnitY * LiesAt, HalfWidth, way, needed, hits, solid, Triggers.Ignore);
            foreach (ref readonly var hit in hits.AsSpan(0, count))
            {
                if (hit.Normal.Y < Steep)
                    return MathF.Min(needed, hit.Distance + HalfWidth);
            }
            return needed;
        }
    }

    // Beasts lean with the ground as they stand. Where it bends he lies on the highest of it.
    private void LieOnGround(Vector3 body)
    {
        var aside = Vector3.Cross(Vector3.UnitY, body) / 2;
        var (feet, hips, left, right) = (FindGround(Vector3.Zero), FindGround(body / 2), FindGround(body - aside), FindGround(body + aside));
        var normal = Vector3.Cross(left - feet, right - feet).Normalized();
        var isSteep = normal.Y < Steep;
        _fallTilt = isSteep ? Quaternion.Identity : Angles.FromTo(Transform.Up, normal);
        _fallLift = isSteep ? 0 : feet.Y - Transform.Position.Y + MathF.Max(hips.Y - (feet.Y + (left.Y + right.Y) / 2) / 2, 0);

        Vector3 FindGround(Vector3 from)
        {
            var place = Transform.Position + from;
            var ground = GameInstance.Singleton.GetGameEntityGroundDetectionLayerMask();
            return Physics.Raycast(place + Vector3.UnitY * HighestEnd, -Vector3.UnitY, 2 * HighestEnd, out var hit, ground, Triggers.Ignore) ? hit.Point : place;
        }
    }
}
