using Engine.Space;

namespace Torvane;

// Whoever shoots is no good at arm's length. When his prey has come up to him he springs back, turns and aims: no chase, or a blade would run
// after him without a blow.
public partial class MonsterActivityComponent
{
    private const float Spring = 3;
    private const double LongestSpring = 0.55;
    private const double TurnsAndAims = 0.8; // however near his prey is by then, and with whichever arrow he thinks of first
    private const double BetweenSprings = 4.2;
    private const float MostOfHome = 0.8f;

    // To both sides of the straight way, in degrees.
    private static readonly float[] waysOut = [0, 40, -40, 80, -80];

    /// <summary>Whom it lets no nearer without running off; 0 for whoever stands his ground.</summary>
    public float distanceToPrey;

    private Vector3 _wayOut;
    private double _keepsAwayUntil;
    private double _keepsAwayAgainAt;

    private bool IsKeepingAway => Time.UnscaledNow < _keepsAwayUntil;

    // No blow holds him then.
    private bool IsAboutToSpring => distanceToPrey > 0 && (Time.UnscaledNow < _keepsAwayUntil + TurnsAndAims || Time.UnscaledNow >= _keepsAwayAgainAt);

    private bool KeepAway(DamageableEntity target, Vector3 position)
    {
        if (distanceToPrey <= 0)
            return false;
        if (IsKeepingAway)
        {
            TurnTo(_wayOut);
            return true;
        }
        var way = MapPlane.Along(position - target.EntityTransform.Position);
        if (way.Length() > distanceToPrey || Entity.IsPlayingActionAnimation() || !Entity.CanMove() || Entity.IsRooted)
            return false;
        if (Time.UnscaledNow < _keepsAwayAgainAt)
            return Time.UnscaledNow > _keepsAwayUntil + TurnsAndAims && HasNoRoom(-way);
        _keepsAwayAgainAt = Time.UnscaledNow + BetweenSprings;
        if (!TryFindWayOut(way.Normalized(), position, out var refuge))
            return false;
        ClearActionState();
        (_hasStruck, _breathesUntil) = (false, 0);
        _wayOut = refuge - position;
        _keepsAwayUntil = Time.UnscaledNow + LongestSpring;
        target.HuntersTurn.HurryHeavyBlow(); // he turns and aims
        Entity.SetExtraMovementState(ExtraMovementState.None);
        Entity.PointClickMovement(refuge);
        return true;
    }

    // Nobody draws a bow on whoever stands before his nose.
    private bool HasNoRoom(Vector3 way)
    {
        if (way.Length() > ArmsLength + LeastWay)
            return false;
        ClearActionState();
        Entity.StopMove();
        TurnTo(way);
        return true;
    }

    private bool TryFindWayOut(Vector3 way, Vector3 position, out Vector3 refuge)
    {
        refuge = position;
        if (!Entity.TryGet<Agent>(out var agent))
            return false;
        foreach (var turn in waysOut)
        {
            refuge = position + Vector3.Transform(way, Angles.FromEuler(0, turn, 0)) * Spring;
            if ((maxDistanceFromSpawnPoint <= 0 || Vector3.Distance(refuge, Entity.SpawnPosition) < maxDistanceFromSpawnPoint * MostOfHome)
                && !SafeArea.IsEntered(position, refuge, leastDistance / 2)
                && agent.LeadsStraightTo(refuge, 1))
                return true;
        }
        return false;
    }
}
