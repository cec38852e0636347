namespace Torvane;

// Whoever runs on is bitten on the run, and a heavy blow lands where he is about to be.
public partial class MonsterActivityComponent
{
    private const float LeastPace = 1; // metres a second
    private const float Slope = 3;
    private const float Foresight = 0.3f; // seconds, or it would always be a step behind

    private const float DrawsBack = 0.5f; // seconds before a common blow

    private SteadyWay _preysWay;

    private bool IsRunningFrom(Vector3 position, Vector3 prey) => FindFlight(position, prey).Length() > LeastPace;

    // A step back or around it is none.
    private bool RunsAway(Vector3 position, Vector3 prey) =>
        Vector3.Dot(_preysWay.Velocity, MapPlane.Along(prey - position).Normalized()) > LeastPace;

    // Whoever comes nearer stops there.
    private Vector3 FindFlight(Vector3 position, Vector3 prey)
    {
        var way = MapPlane.Along(prey - position).Normalized();
        return _preysWay.Velocity - way * MathF.Min(Vector3.Dot(_preysWay.Velocity, way), 0);
    }

    // Unless he has somebody else in mind, or nobody.
    private bool PassesBy(DamageableEntity target) => _preysWay.Velocity != Vector3.Zero && target is BasePlayerCharacterEntity && !IsFacedBy(target);

    // Whoever passes by is met where he will be when the blow lands.
    private Vector3 FindMeetingPlace(DamageableEntity target)
    {
        var place = target.EntityTransform.Position;
        return !PassesBy(target) || IsShooting ? place
            : place + _preysWay.Velocity * (_queueSkill is HeavyBlow blow ? blow.FindWindUp(Entity, _queueSkillLevel) : DrawsBack);
    }

    /// <summary>Whether its blow went past him only because he ran on as before.</summary>
    public bool HasOnlyRunOn(DamageableEntity prey) => _preysWay.HasOnlyRunOn(prey.EntityTransform.Position);

    private void KeepUpWith(DamageableEntity target) =>
        SetDestination(target.EntityTransform.Position + _preysWay.Velocity * Foresight, FindRoom(target));

    private bool TryAimAhead(HeavyBlow blow, int level, DamageableEntity target, out Vector3 place)
    {
        place = target.EntityTransform.Position;
        var position = Entity.EntityTransform.Position;
        if (_preysWay.HasJustBegunToLeave(position))
            return false;
        var passesBy = PassesBy(target);
        if (!passesBy && !IsRunningFrom(position, place))
            return true;
        place += (passesBy ? _preysWay.Velocity : FindFlight(position, place)) * blow.FindWindUp(Entity, level);
        return Entity.FindGroundedPosition(place, Slope, out place) && blow.IsWithinArms(Entity, place, level);
    }
}
