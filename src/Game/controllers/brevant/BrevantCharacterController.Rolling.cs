namespace Torvane;

/// <summary>
/// Rolling away. A press counts for a moment: the roll begins as soon as it may, before any skill that waits, too.
/// </summary>
public partial class BrevantCharacterController
{
    private const double OpenAfterRoll = 2; // seconds

    private DodgeRollSkill? dodgeRollSkill;
    private bool _isDodgeMissed;
    private bool _isRollWanted;
    private double _rollWantedUntil;
    private Vector3 _rollDirection;
    private bool _isRolling;
    private double _rolledAt = double.NegativeInfinity;

    public bool CanDodgeRoll()
    {
        if (dodgeRollSkill is null)
        {
            if (!_isDodgeMissed)
                Log.Error("out of reference dodge roll skill");
            _isDodgeMissed = true;
            return false;
        }
        return PlayingCharacterEntity is { } character && character.CachedData.Skills.GetValueOrDefault(dodgeRollSkill) > 0;
    }

    /// <summary>Whether a press would be a roll, and not only a word about his breath.</summary>
    public bool IsRollReady =>
        CanDodgeRoll() && dodgeRollSkill!.IsReadyFor(PlayingCharacterEntity!, 1) && !PlayingCharacterEntity!.IsHeldBackFrom(dodgeRollSkill!, 1);

    protected virtual async Task WaitUntilReady()
    {
        await Wait.Until(() => IsDestroyed || GameInstance.Skills.Count > 0);
        foreach (var skill in GameInstance.Skills.Values)
        {
            if (skill is not DodgeRollSkill found)
                continue;
            dodgeRollSkill = found;
            return;
        }
    }

    private void UpdateDodge()
    {
        // Here jumping is rolling, and its key may be another than the space bar.
        if (InputManager.GetButtonDown("Jump") && CanDodgeRoll())
            AskForRoll();
    }

    private void AskForRoll()
    {
        if (IsUnderWay(dodgeRollSkill))
            return;
        _isSentToFoe = false;
        GiveUpWaitingSkills("TEXT_SKILL_GAVE_WAY", dodgeRollSkill);
        _strikesUntil = double.NegativeInfinity;
        (_isRollWanted, _rollWantedUntil, _rollDirection) = (true, PressTime + PressLasts, ReadMoveDirection());
    }

    /// <summary>Whether it waits or begins now, so that nothing else does.</summary>
    private bool UpdateRoll()
    {
        if (!_isRollWanted)
            return false;
        var (character, roll) = (PlayingCharacterEntity!, dodgeRollSkill!);
        if (GetsOffFirst(character))
            return true;
        GiveUpBlow(character, roll);
        var isReady = character.CanUseSkill(roll)
            && character.CanDoNextAction()
            && character.IndexOfSkillUsage(SkillUsageType.Skill, roll.DataId) < 0;
        if (!isReady && !character.IsDead() && PressTime < _rollWantedUntil)
            return true;
        _isRollWanted = false;
        if (character.IsDead())
            return false;
        var drawn = character.UseSkillComponent is HittingComponent { IsDrawing: true } ? character.UsingSkill : null;
        if (character.UseSkill(roll.DataId, false, 0, AimRoll())) // too late, it says why not
        {
            TellLeft(drawn);
            NoteBegin(roll);
            _isRolling = true;
        }
        return true;
    }

    // A roll waits until one's own blow has landed, but not in a mark: then both would be lost.
    private void GiveUpBlow(BasePlayerCharacterEntity character, DodgeRollSkill roll)
    {
        if (!character.IsPlayingAttackOrUseSkillAnimation() || character.IsRolling || character.CachedData.DisallowUseSkill
            || !roll.IsReadyFor(character, 1) || FindStriker(character.EntityTransform.Position) is null)
            return;
        if (character.AttackComponent is HittingComponent { HasLanded: false } blow)
            blow.PutArrowBack();
        if (character.UseSkillComponent is HittingComponent { HasLanded: false } skill)
        {
            TellLeft(character.UsingSkill);
            skill.PutArrowBack();
        }
    }

    // It is ready again, as if its key had never been pressed.
    private void TellLeft(BaseSkill? skill)
    {
        if (skill is not null && !IsPlayingByItself)
            TellGivenUp(skill, "TEXT_SKILL_GAVE_WAY", dodgeRollSkill);
    }

    /// <summary>Whoever gets up goes on with what he did, from where he is now.</summary>
    private void GoOnAfterRoll(BasePlayerCharacterEntity character)
    {
        if (!_isRolling || character.UsingSkill is DodgeRollSkill)
            return;
        (_isRolling, _rolledAt) = (false, Time.Now);
        _previousPointClickPosition = Nowhere;
        if (_destination is { } place)
            OnPointClickOnGround(place);
    }

    // One sees a golden ring, and means whom it lies around, not the one he fought before. Who has rolled out of a blow has that farther away.
    private BaseCharacterEntity? FindOpenAtHand(float reach) =>
        _choice.Foe is not { IsOpen: true }
        && FindFighter(Time.Now - _rolledAt < OpenAfterRoll ? DazedAtHand : reach + OneStep) is { IsOpen: true } open
        && !IsLeftAlone(open)
            ? open
            : null;

    public override void UpdateTargetEntityPosition(Vector3 sourcePosition, Vector3 targetPosition, float distance)
    {
        if (ReadMoveDirection() == Vector3.Zero && _stepToFreeLine.FindGoal(PlayingCharacterEntity!) is { } free)
            base.UpdateTargetEntityPosition(EntityTransform.Position, free, 0);
        else if (TargetGameEntity is BaseCharacterEntity foe && KeepsPlaceBefore(foe))
        {
            if (ReadMoveDirection() == Vector3.Zero)
                Stop();
        }
        else if (IsGoingIn)
            base.UpdateTargetEntityPosition(sourcePosition, targetPosition, distance);
        else if (_waitsInFrame == Time.Frame)
            Stop();
        else if (IsBeforeMark(targetPosition))
        {
            _heldBackAt = Time.Now;
            Stop();
        }
        else if (FindWayBackFromMark(targetPosition) is { } edge)
        {
            _heldBackAt = Time.Now;
            base.UpdateTargetEntityPosition(EntityTransform.Position, edge, 0);
        }
        else
            base.UpdateTargetEntityPosition(sourcePosition, targetPosition, distance);
    }

    // A roll goes where the player steers, or did when he pressed the key. Else it leads away from his foe, and without one ahead of the camera.
    private AimPosition AimRoll()
    {
        var direction = ReadMoveDirection();
        if (direction == Vector3.Zero)
            direction = _rollDirection;
        if (direction == Vector3.Zero)
            direction = FindWayFromFoe() ?? GetMoveDirection(0, 1);
        if (direction != Vector3.Zero)
            PlayingCharacterEntity!.SetLookRotation(Angles.LookRotation(direction));
        return AimPosition.CreatePosition(direction);
    }
}
