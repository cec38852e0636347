namespace Torvane;

/// <summary>
/// Whoever strikes keeps his eyes on whom he strikes. Beasts run around him just beyond his reach, and would be at his side before the
/// blow has ended. If one walks off, the blow carries him along.
/// </summary>
public partial class BrevantCharacterController
{
    private void FaceFoe(BasePlayerCharacterEntity character)
    {
        var isStriking = character.AttackComponent.IsAttacking || character.UsingSkill is { IsForEnemies: true } skill && !skill.HasCustomAimControls();
        if (!isStriking
            || IsShoulderViewEnabled
            || character.CanStepAway && ReadMoveDirection() != Vector3.Zero
            || (FindSkillsFoe() ?? TargetGameEntity) is not BaseCharacterEntity foe
            || foe.IsHideOrDead()
            || !IsAttackable(foe))
            return;
        TurnCharacterToEntity(foe);
        if (!character.CanStepAway && !IsRangeWeapon())
            StepIn(character, foe);
    }

    private void StepIn(BasePlayerCharacterEntity character, BaseCharacterEntity foe)
    {
        if (!_isFollowingTarget || IsUnattended || autoCombat || ReadMoveDirection() != Vector3.Zero)
            return;
        GetAttackDistanceAndFov(_isLeftHandAttacking, out var reach, out _);
        if (!IsInReach(foe, reach - StoppingDistance) && !IsBeforeMark(foe.EntityTransform.Position))
            character.KeyMovement(WayTo(foe).Normalized(), MovementState.Forward);
    }
}
