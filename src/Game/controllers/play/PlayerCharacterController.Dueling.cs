namespace Torvane;

/// <summary>
/// Two who agree to fight often stand side by side, where a bow is no use. During the count-down they walk away from each other and turn
/// round. Until it is over nobody steers, or a blade would be there again with the first blow.
/// </summary>
public partial class PlayerCharacterController
{
    private double _lastDuel = -1;
    private BasePlayerCharacterEntity? _lastRival;
    private double _retreatedAt;
    private bool _isRetreating;

    /// <summary>From the count-down on.</summary>
    protected BasePlayerCharacterEntity? Rival =>
        PlayingCharacterEntity?.Dueling is { IsDueling: true, DuelingCharacter: { } rival } && !rival.IsHideOrDead() ? rival : null;

    /// <summary>Whoever is bitten meanwhile has his hands free.</summary>
    protected bool IsTakingPlace => Rival is not null && !PlayingCharacterEntity!.Dueling.DuelingStarted && !IsHunted();

    private void MakeRoomToFight(BasePlayerCharacterEntity character)
    {
        var duel = character.Dueling;
        if (!duel.IsDueling && _lastRival is not null)
        {
            if (SelectedEntity == _lastRival || TargetEntity == _lastRival)
                ClearTarget(false); // nobody fights him any more
            _lastRival = null;
        }
        if (duel.DuelingStarted || Rival is not { } rival)
            return;
        if (_lastDuel != duel.DuelingStartTime)
        {
            (_lastDuel, _isRetreating) = (duel.DuelingStartTime, false);
            _isFollowingTarget = false;
            _destination = _placeAfterBlow = _ledTo = null;
            ClearTarget(true);
            Stop();
            SelectedEntity = _lastRival = rival;
        }
        if (!IsTakingPlace)
        {
            _isRetreating = false; // until the beast has let go
        }
        else if (!_isRetreating)
        {
            (_isRetreating, _retreatedAt) = (true, Time.Now);
            character.PointClickMovement(duel.Place);
        }
        else if ((character.MovementState & MovementState.Forward) == 0 && Time.Now - _retreatedAt > TimeToSetOut)
        {
            TurnCharacterToPosition(rival.EntityTransform.Position);
        }
    }
}
