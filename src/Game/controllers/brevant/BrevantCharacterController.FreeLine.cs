namespace Torvane;

/// <summary>
/// An archer shoots only along a free line. If a trunk stands in it he takes a step or two to where there is none, and no more than that:
/// farther on he might stand before the next foe.
/// </summary>
public partial class BrevantCharacterController
{
    private const double TimeBetweenSearches = 0.4;
    private const double TimeToComeOut = 0.7; // for who runs up to him
    private const double LongestStepAside = 1.2;
    private const float Arrived = 0.25f;

    private Vector3? _freePlace;
    private double _stepsAsideUntil;
    private BaseCharacterEntity? _hidden;
    private double _hiddenAt = double.NegativeInfinity;
    private double _searchesAt;
    private bool _isLineTold;

    private Predicate<Vector3> IsShunned => field ??= IsBeforeMark;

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
            (_freePlace, _stepsAsideUntil, _searchesAt) = (PlaceToShootFrom.Find(PlayingCharacterEntity!, _isLeftHandAttacking, foe, IsShunned), Time.Now + LongestStepAside, Time.Now + TimeBetweenSearches);
        return _freePlace is not null;
    }

    // Who fights him may still come out from behind it.
    private void TellOfNoLine(BaseCharacterEntity foe)
    {
        if (IsFoughtBy(foe))
            return;
        if (!_isLineTold)
            ClientGenericActions.Tell(LocalizeManager.Instance.GetText("TEXT_NO_FREE_LINE"));
        _isLineTold = true;
        ClearQueueUsingSkill();
        _isFollowingTarget &= IsAttackHeld;
    }
}
