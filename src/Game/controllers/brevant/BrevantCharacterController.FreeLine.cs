using Engine.Space;

namespace Torvane;

/// <summary>
/// An archer shoots only along a free line. If a trunk stands in it he takes a step or two to where there is none, and no more than that:
/// farther on he might stand before the next foe.
/// </summary>
public partial class BrevantCharacterController
{
    private const float HalfOfArrowsWay = 0.2f; // metres to each side, or it would meet the bark
    private const double TimeBetweenSearches = 0.4;
    private const double TimeToComeOut = 0.7; // for who runs up to him
    private const double LongestStepAside = 1.2;
    private const float Arrived = 0.25f;

    private static readonly float[] stepsAside = [0.7f, 1.3f, 2, 2.7f];
    private static readonly float[] sides = [75, -75, 40, -40, 0, 110, -110, 150, -150]; // degrees from the way to him

    private readonly Route _wayAside = new();
    private Vector3? _freePlace;
    private double _stepsAsideUntil;
    private BaseCharacterEntity? _hidden;
    private double _hiddenAt = double.NegativeInfinity;
    private double _searchesAt;
    private bool _isLineTold;

    // Something may stop him on the way there.
    private bool IsSteppingAside =>
        _freePlace is { } place
        && _stepsAsideUntil - Time.Now is > 0 and var left
        && (left > LongestStepAside - TimeToSetOff || PlayingCharacterEntity!.MovementState.HasFlag(MovementState.Forward))
        && MapPlane.Along(place - EntityTransform.Position).Length() > Arrived;

    /// <summary>False if nothing would help.</summary>
    private bool StepAsideFor(BaseCharacterEntity foe)
    {
        if (foe != _hidden || Time.Now - _hiddenAt > TimeBetweenSearches)
            (_hidden, _freePlace, _isLineTold, _searchesAt) = (foe, null, false, Time.Now + (IsComing(foe) ? TimeToComeOut : 0));
        _hiddenAt = Time.Now;
        if (Time.Now >= _searchesAt)
            (_freePlace, _stepsAsideUntil, _searchesAt) = (FindFreePlace(foe), Time.Now + LongestStepAside, Time.Now + TimeBetweenSearches);
        return _freePlace is not null;
    }

    private Vector3? FindFreePlace(BaseCharacterEntity foe)
    {
        var archer = PlayingCharacterEntity!;
        var here = EntityTransform.Position;
        var hand = archer.MissileDamageTransform.Position - here;
        var aim = foe.OpponentAimTransform.Position;
        var way = MapPlane.Along(aim - here).Normalized();
        var aside = Vector3.Cross(way, Vector3.UnitY) * HalfOfArrowsWay;
        foreach (var length in stepsAside)
        {
            foreach (var side in sides)
            {
                var wanted = here + Vector3.Transform(way, Angles.FromEuler(0, side, 0)) * length;
                if (Navigation.NearestPoint(wanted, Arrived * 2, out var place)
                    && LineOfFire.FindStart(archer, _isLeftHandAttacking, place + hand + aside, aim + aside, foe) is not null
                    && LineOfFire.FindStart(archer, _isLeftHandAttacking, place + hand - aside, aim - aside, foe) is not null
                    && !IsBeforeMark(place)
                    && Navigation.FindRoute(here, place, _wayAside)
                    && _wayAside.Status == RouteStatus.Complete
                    && _wayAside.Length < length + 1)
                    return place;
            }
        }
        return null;
    }

    // Who fights him may still come out from behind it.
    private void TellOfNoLine(BaseCharacterEntity foe)
    {
        if (IsFoughtBy(foe))
            return;
        if (!_isLineTold)
            Remarks.Tell(LocalizeManager.Instance.GetText("TEXT_NO_FREE_LINE"));
        _isLineTold = true;
        ClearQueueUsingSkill();
        _isFollowingTarget &= IsAttackHeld;
    }
}
