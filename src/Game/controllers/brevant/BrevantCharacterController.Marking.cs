namespace Torvane;

/// <summary>
/// Whom the attack is for is marked before its key goes down. Whom the character has found himself gives way to who threatens him more,
/// also in the middle of a fight. Whom the player has chosen doesn't.
/// </summary>
public partial class BrevantCharacterController
{
    private const double TimeBetweenMarks = 0.1;

    private double _nextMark;

    /// <summary>Whom the next blow or arrow is for.</summary>
    internal BaseCharacterEntity? Marked { get; private set; }

    private void UpdateMark(BasePlayerCharacterEntity character)
    {
        if (Time.UnscaledNow < _nextMark)
            return;
        _nextMark = Time.UnscaledNow + TimeBetweenMarks;
        Marked = autoCombat || autoHarvest || IsShoulderViewEnabled || character.IsDead() || character.IsInSafeArea ? null : FindMark();
        if (Marked is null
            || !IsFoughtBy(Marked)
            || SelectedGameEntity is not BaseCharacterEntity found
            || found == Marked
            || found == _chosen
            || _queueUsingSkill.skill is not null
            || character.IsBusyFor(null))
            return;
        if (!_isFollowingTarget)
            Mark(Marked);
        else if (TryGetAttackingEntity<BaseCharacterEntity>(out _))
            FollowMark(Marked);
    }
}
