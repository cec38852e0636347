using Engine.Space;

namespace Torvane;

public partial class HeavyBlow
{
    private const float LeastWay = 0.01f;
    private const float Breast = 1.2f; // what is lower stops no arrow
    private const float LeastWindUp = 0.9f; // to notice it, to understand, and to get away

    /// <summary>At whom it is for, from where its user stands. All devices find the same ground by it.</summary>
    public AimPosition Aim(BaseCharacterEntity user, Vector3 target)
    {
        var from = user.EntityTransform.Position;
        var way = MapPlane.Along(target - from);
        var forward = way.Length() > LeastWay ? way.Normalized() : MapPlane.Along(user.EntityTransform.Forward).Normalized();
        if (IsShotAhead && way.Length() > LeastWay)
            forward = (target - from).Normalized(); // uphill, too
        return new() { type = AimPositionType.Direction, position = shape == BlowShape.Spot ? target : from, direction = forward };
    }

    /// <summary>However fast its user strikes, it can be seen coming.</summary>
    public override float LimitPace(float pace, float[]? triggers) =>
        triggers is [> 0 and var first, ..] ? MathF.Min(pace, first / LeastWindUp) : pace;

    /// <summary>Seconds until it lands.</summary>
    public float FindWindUp(BaseCharacterEntity user, int level)
    {
        var isLeftHand = false;
        user.GetUsingSkillData(this, ref isLeftHand, out var type, out var animation, out _);
        user.GetAnimationData(type, animation, 0, out var speed, out var triggers, out _);
        return GetCastDuration(level) + (triggers is [var first, ..] ? first / LimitPace(speed * user.GetAnimSpeedRate(type), triggers) : 0);
    }

    /// <summary>Whether it can land there, if its user doesn't go after him first.</summary>
    public bool IsWithinArms(BaseCharacterEntity user, Vector3 place, int level) =>
        shape == BlowShape.Spot
            ? leap > 0 || MapPlane.Along(place - user.EntityTransform.Position).Length() <= reach.GetAmount(level)
            : GetArea(Aim(user, place), level).Contains(place);

    private BlowArea GetArea(AimPosition aim, int level)
    {
        var size = radius.GetAmount(level);
        var forward = MapPlane.Along(aim.direction).Normalized();
        return shape switch
        {
            BlowShape.Around => BlowArea.Around(aim.position, size),
            BlowShape.Ahead => BlowArea.Ahead(aim.position, forward, size),
            BlowShape.Lane => BlowArea.Lane(aim.position, forward, size, FindLength(aim, reach.GetAmount(level) + overrun)),
            _ => BlowArea.Spot(aim.position, size),
        };
    }

    private bool IsShotAhead => shape == BlowShape.Lane && arrow.Exists();

    // Whoever stands behind a trunk sees the mark end there.
    private float FindLength(AimPosition aim, float length)
    {
        var game = GameInstance.Singleton;
        return IsShotAhead && Physics.Raycast(
            aim.position + Vector3.UnitY * Breast, ((Vector3)aim.direction).Normalized(), length, out var trunk,
            game.MixWithAttackObstacleLayers(1 << game.harvestableLayer | 1 << game.buildingLayer), Triggers.Ignore)
            ? trunk.Distance
            : length;
    }
}
