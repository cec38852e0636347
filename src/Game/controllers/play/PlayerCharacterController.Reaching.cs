using Brevant;
using Engine.Space;

namespace Torvane;

/// <summary>
/// Up to what is used, taken or felled: by the shortest way to wherever it is in reach. Nobody runs round a fence for what
/// lies right behind it.
/// </summary>
public partial class PlayerCharacterController
{
    private const int SidesOfThing = 8;
    private const float FairDetour = 1.3f;
    private const float ShortDetour = 2;
    private const float Nearby = 0.5f;
    private const float LongArm = 1; // as much as the server allows
    private const float HeadHeight = 1.6f;
    private const float Step = 0.2f;
    private const double LongestStand = 1;
    private const float Elsewhere = 4; // metres from what was meant

    // Something may stand before the fence, too.
    private static readonly float[] beside = [0, 35, -35];

    private readonly Route _wayThere = new();
    private ITargetableEntity? _approached;
    private Vector3 _approachedAt;
    private Vector3 _standingPlace;
    private float _extraReach;
    private Vector3 _lastPlace;
    private double _lastStep;
    private int _lastFrameOfWay;
    private IDamageableEntity? _unreached;
    private HeldUp _heldUp;

    /// <param name="longArm">How much farther it reaches where that saves a long way.</param>
    private void GoUpTo(ITargetableEntity thing, float reach, float longArm)
    {
        var (source, target) = (EntityTransform.Position, thing.EntityTransform.Position);
        // Automatic play chooses by the length of the way, and has its own patience.
        if (autoCombat || autoHarvest)
        {
            UpdateTargetEntityPosition(source, target, reach);
            return;
        }
        if (thing != _approached || Vector3.Distance(target, _approachedAt) > Nearby)
        {
            (_approached, _approachedAt, _lastStep) = (thing, target, Time.Now);
            if (!TryFindStandingPlace(thing, source, target, reach, longArm))
            {
                GiveUpWay();
                return;
            }
        }
        if (IsHeldUp(source, LongestStand))
        {
            if (_standingPlace == target)
            {
                GiveUpWay();
                return;
            }
            (_standingPlace, _lastStep) = (target, Time.Now); // something stands there that no map knows of
        }
        UpdateTargetEntityPosition(source, _standingPlace, StoppingDistance);
    }

    // Over the fence before which he has been sent.
    private bool IsReachingOver(ITargetableEntity thing, Vector3 source, Vector3 target, float reach) =>
        thing == _approached
        && _extraReach > 0
        && MapPlane.Along(source - _standingPlace).Length() < Nearby // he may ride
        && OverlappedEntity(thing, source, target, reach + _extraReach);

    private bool TryFindStandingPlace(ITargetableEntity thing, Vector3 source, Vector3 target, float reach, float longArm)
    {
        var straight = FindApproach(source, target, reach);
        (_standingPlace, _extraReach) = (straight, 0);
        // Nobody knows the ways through water, or on top of things.
        if (MapPlane.IsFlat
            || !Navigation.FindRoute(source, target, _wayThere)
            || _wayThere.Status == RouteStatus.Partial && BuiltInEntityMovementFunctions3D.IsInWater(_wayThere.Corners[^1]))
            return true;
        var (nearest, nearestLength) = (_wayThere.Corners[^1], _wayThere.Length);
        var distance = Vector3.Distance(source, target);
        var shortest = float.PositiveInfinity;
        TryPlace(straight, 0);
        if (longArm > 0 && shortest > distance + ShortDetour)
        {
            TryPlace(FindApproach(source, target, reach + longArm / 2), longArm / 2);
            var place = FindApproach(source, target, reach + longArm);
            foreach (var angle in beside)
                TryPlace(target + Vector3.Transform(place - target, Angles.FromEuler(0, angle, 0)), longArm);
        }
        if (shortest < distance * FairDetour + ShortDetour)
            return true;
        for (var i = 0; i < SidesOfThing; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / SidesOfThing);
            TryPlace(target + new Vector3(cos, 0, sin) * (reach - StoppingDistance), 0);
        }
        if (nearestLength < shortest && OverlappedEntity(thing, nearest, target, reach))
            (_standingPlace, _extraReach, shortest) = (nearest, 0, nearestLength);
        return float.IsFinite(shortest);

        void TryPlace(Vector3 wanted, float extraReach)
        {
            if (!Navigation.NearestPoint(wanted, Nearby, out var place)
                || !OverlappedEntity(thing, place, target, reach + extraReach)
                || IsBehindWall(thing, place, target)
                || !Navigation.FindRoute(source, place, _wayThere)
                || _wayThere.Status != RouteStatus.Complete
                || _wayThere.Length >= shortest)
                return;
            (_standingPlace, _extraReach, shortest) = (place, extraReach, _wayThere.Length);
        }
    }

    // Nobody reaches through what is as high as he is. Over rails he bends, though they hide it from him, and so may the ground that it lies on.
    private bool IsBehindWall(ITargetableEntity thing, Vector3 place, Vector3 target)
    {
        var head = new Vector3(0, HeadHeight, 0);
        return IsBlocked(thing, place + head, target) && IsBlocked(thing, place + head, target + head);
    }

    private bool IsBlocked(ITargetableEntity thing, Vector3 from, Vector3 to) =>
        Physics.Raycast(from, (to - from).Normalized(), Vector3.Distance(from, to), out var hit, CurrentGameInstance.GetGameEntityGroundDetectionLayerMask(), Triggers.Ignore)
        && !hit.Collider.Transform.IsWithin(thing.EntityTransform);

    // An enemy may still come, so whoever gets no nearer stays ready for him. But he says why he stands there.
    private void GoUpToFoe(IDamageableEntity foe, Vector3 source, Vector3 target, float reach)
    {
        UpdateTargetEntityPosition(FindFreeSide(source, target, reach), target, reach);
        if (foe != _unreached || autoCombat)
            (_unreached, _lastStep) = (foe, Time.Now);
        if (!IsHeldUp(EntityTransform.Position, 2 * LongestStand))
            return;
        _lastStep = double.PositiveInfinity;
        TellUnreached();
    }

    protected virtual void TellUnreached() => TellNoWay();

    // Asked in each frame of the way. Whoever has stood there since he arrived was held up by nothing.
    private bool IsHeldUp(Vector3 place, double patience)
    {
        var hasJustSetOut = Time.Frame > _lastFrameOfWay + 1;
        _lastFrameOfWay = Time.Frame;
        if (hasJustSetOut || Vector3.Distance(place, _lastPlace) > Step || PlayingCharacterEntity!.IsPlayingActionAnimation())
            (_lastPlace, _lastStep) = (place, Time.Now);
        return Time.Now - _lastStep > patience;
    }

    // Whatever sent him there. Who follows somebody has his own patience.
    private void EndVainWay(BasePlayerCharacterEntity character)
    {
        if (_isFollowingTarget || autoCombat || autoHarvest || (character.MovementState & MovementState.Forward) == 0)
            _heldUp = default;
        else if (_heldUp.IsSo(EntityTransform.Position, Time.Delta) && _heldUp.Times > BuiltInEntityMovementFunctions3D.MostDetours)
            Stop();
    }

    private void GiveUpWay()
    {
        Stop();
        ClearTarget(false);
        _isFollowingTarget = false;
        TellNoWay();
    }

    // He stands as near as he can get, that is somewhere else, or nobody can walk there at all.
    private bool LeadsNowhere(Vector3 place)
    {
        var here = EntityTransform.Position;
        if (MapPlane.IsFlat || BuiltInEntityMovementFunctions3D.IsInWater(here))
            return false;
        return !Navigation.NearestPoint(place, BuiltInEntityMovementFunctions3D.NavMeshReach, out var nearest)
            || !Navigation.FindRoute(here, nearest, _wayThere)
            || _wayThere.Status == RouteStatus.Partial
                && (Vector3.Distance(_wayThere.Corners[^1], here) < Nearby || MapPlane.Along(_wayThere.Corners[^1] - place).Length() > Elsewhere)
                && !BuiltInEntityMovementFunctions3D.IsInWater(_wayThere.Corners[^1]);
    }

    protected static void TellTooFar() =>
        ClientGenericActions.Tell(LocalizeManager.Instance.GetText("TEXT_TOO_FAR_AWAY"));

    protected static void TellNoWay() =>
        ClientGenericActions.Tell(LocalizeManager.Instance.GetText("TEXT_NO_WAY_THERE"));
}
