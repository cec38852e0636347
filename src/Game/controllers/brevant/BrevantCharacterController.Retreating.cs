namespace Torvane;

/// <summary>
/// Whoever backs off from his enemies shoots at those that he reaches. What he pressed for another doesn't wait until he
/// stands still, or he would run back for it.
/// </summary>
public partial class BrevantCharacterController
{
    private const float AwayFromFoe = -0.5f; // within 60 degrees of straight back

    private bool _isFleeing;

    /// <summary>
    /// Who shoots on the run hardly gets anywhere. Whoever runs from a foe at hand wants to get away, though he still holds the key, and
    /// shoots on when he stops. Each press on the way is still an arrow.
    /// </summary>
    private bool IsFleeing()
    {
        var way = ReadMoveDirection();
        return _isFleeing = way != Vector3.Zero
            && !IsShoulderViewEnabled
            && FindHunter(_isFleeing ? EnemyEntityDetector.detectingRadius : CloseFight) is { } foe
            && Vector3.Dot(way, MapPlane.Along(foe.EntityTransform.Position - EntityTransform.Position).Normalized()) < (_isFleeing ? 0 : AwayFromFoe);
    }

    protected override BaseCharacterEntity? FindWithinReach(BaseCharacterEntity target, BaseSkill skill)
    {
        if (_meant.Foe is { } meant)
            return meant;
        GetUseSkillDistanceAndFov(_isLeftHandAttacking, out var reach, out _);
        if (_shotAtAnswered is { } lit && lit.Exists() && !lit.IsHideOrDead() && IsFoughtBy(lit) && IsInReach(lit, reach))
            return lit;
        if ((FindWhoIsAnswered(skill, target, reach) ?? FindWhoHasJustStruck(skill)) is { } answered)
            return answered;
        var isBackingOff = IsBackingOffFrom(target);
        if (reach < CloseFight || autoCombat || !isBackingOff && !KeepsPlaceBefore(target) || IsInReach(target, reach) && !IsBehindWall(target))
            return target;
        foreach (var enemy in EnemyEntityDetector.characters) // from near to far
        {
            if (enemy.Exists() && IsFoughtBy(enemy) && IsInReach(enemy, reach) && !IsBehindWall(enemy))
                return enemy;
        }
        if (!isBackingOff && (IsInReach(target, reach) || IsComing(target)))
            return target;
        if (IsInReach(target, reach))
            return null; // a few steps later he may see him
        EndWaitingSkill();
        TellTooFar();
        return null;
    }

    private bool IsBackingOffFrom(BaseCharacterEntity target) =>
        Vector3.Dot(ReadMoveDirection(), target.EntityTransform.Position - EntityTransform.Position) < 0;

    private bool IsInReach(BaseCharacterEntity enemy, float reach) =>
        OverlappedEntityHitBox(enemy, EntityTransform.Position, enemy.OpponentAimTransform.Position, reach);
}
