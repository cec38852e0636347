namespace Torvane;

/// <summary>
/// Whom the attack is for is marked before its key goes down. Whom the character has found himself gives way to who threatens him more,
/// also in the middle of a fight. Whom the player has chosen doesn't.
/// </summary>
public partial class BrevantCharacterController
{
    private const double TimeBetweenMarks = 0.1;

    private BaseCharacterEntity? _marked;
    private double _nextMark;

    /// <summary>Whom the next blow or arrow is for.</summary>
    public override BaseCharacterEntity? Marked => _marked.Exists() && !_marked.IsHideOrDead() ? _marked : null;

    // Whom the character neither goes up to nor reaches, though he fights him.
    public override bool IsOnlyMarked(BaseGameEntity somebody) =>
        somebody is BaseCharacterEntity foe
        && foe == _marked
        && foe != _choice.Foe
        && !_isFollowingTarget
        && !IsWithinReach(foe, FindReachInFight());

    private void UpdateMark(BasePlayerCharacterEntity character)
    {
        NoteBlow(character);
        if (Time.UnscaledNow < _nextMark)
            return;
        _nextMark = Time.UnscaledNow + TimeBetweenMarks;
        PointedFoe.Note();
        NoteHidden();
        _marked = autoCombat || autoHarvest || IsShoulderViewEnabled || character.IsDead() || character.IsInSafeArea
            ? null
            : FindMark() ?? FindFighter(float.PositiveInfinity); // also who has run past him while he steps aside
        if (_marked is null
            || !IsFoughtBy(_marked)
            || SelectedGameEntity is not BaseCharacterEntity found
            || found == _marked
            || found == FindChosen()
            || found == _choice.StandIn && _isFollowingTarget && !_wasAfterChosen && !IsWithinReach(_marked, FindReachInFight())
            || _queueUsingSkill.skill is not null
            || IsBeginningSkill
            || character.IsBusyFor(null) && !character.CanStepAway) // whoever fights on hardly ever rests between two blows
            return;
        if (!_isFollowingTarget)
            Mark(_marked);
        else if (TryGetAttackingEntity<BaseCharacterEntity>(out _))
            FollowMark(_marked);
    }
}
