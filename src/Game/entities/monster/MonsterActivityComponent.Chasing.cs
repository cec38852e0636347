namespace Torvane;

// Whoever runs on is bitten on the run, and a heavy blow lands where he is about to be.
public partial class MonsterActivityComponent
{
    private const float LeastPace = 1; // metres a second
    private const float Slope = 3;
    private const float Foresight = 0.3f; // seconds, or it would always be a step behind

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

    private void KeepUpWith(DamageableEntity target) =>
        SetDestination(target.EntityTransform.Position + _preysWay.Velocity * Foresight, FindRoom(target));

    private bool TryAimAhead(HeavyBlow blow, int level, ref Vector3 place)
    {
        var position = Entity.EntityTransform.Position;
        if (!IsRunningFrom(position, place))
            return true;
        place += FindFlight(position, place) * blow.FindWindUp(Entity, level);
        return Entity.FindGroundedPosition(place, Slope, out place) && blow.IsWithinArms(Entity, place, level);
    }
}
