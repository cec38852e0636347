namespace Torvane;

/// <summary>
/// Who has a bow shoots from where the player has put him. He goes up to somebody only after a press or a click for that one, until he can
/// shoot, and never while he is fought: then whoever has a blade comes to him.
/// </summary>
public partial class BrevantCharacterController
{
    private bool _isSentToFoe; // any step, roll or shot ends it

    public override void OnPointClickOnGround(Vector3 targetPosition)
    {
        _isSentToFoe = false;
        base.OnPointClickOnGround(targetPosition);
    }

    private void SendToFoe() => (_isSentToFoe, _isStringFree) = (true, PlayingCharacterEntity is not { AttackComponent.IsAttacking: true });

    // A press that names nobody leads to nobody who does nothing.
    private void SendByPress(BaseCharacterEntity? foe)
    {
        SendToFoe();
        _isSentToFoe = foe is null || IsWorthGoingTo(foe);
    }

    private bool IsWorthGoingTo(BaseCharacterEntity foe) => IsFoughtBy(foe) || IsHuntingFriend(foe) || _choice.IsNamed && foe == _choice.Foe;

    private bool KeepsPlaceBefore(BaseCharacterEntity foe) =>
        !autoCombat && !autoHarvest && IsRangeWeapon() && IsAttackable(foe) && (!_isSentToFoe || Rival is not null || IsAttackAwaited(foe));

    // Another archer never comes.
    private bool IsAttackAwaited(BaseCharacterEntity foe)
    {
        if (!IsHunting(foe) || IsComing(foe))
            return IsHunted() || IsHuntedFromAfar;
        foreach (var monster in EnemyEntityDetector.monsters)
        {
            if (monster.Exists() && !monster.IsDead() && IsComing(monster))
                return true;
        }
        return false;
    }

    private bool IsComing(BaseCharacterEntity foe) => IsHunting(foe) && foe.GetAttackDistance(false) < CloseFight;

    protected override void TellUnreached()
    {
        var foe = TargetGameEntity as BaseCharacterEntity;
        var isInReach = foe is not null && IsRangeWeapon() && IsInReach(foe, PlayingCharacterEntity!.GetAttackDistance(false));
        if (foe is null || !isInReach && !KeepsPlaceBefore(foe))
        {
            base.TellUnreached();
            return;
        }
        if (IsComing(foe))
            return;
        if (isInReach)
        {
            GiveUpShot();
            return;
        }
        TellTooFar();
        _isFollowingTarget &= IsAttackHeld || IsFoughtBy(foe);
    }
}
