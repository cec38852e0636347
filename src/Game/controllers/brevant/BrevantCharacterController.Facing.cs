namespace Torvane;

/// <summary>
/// Whoever strikes keeps his eyes on whom he strikes. Beasts run around him just beyond his reach, and would be at his side before the
/// blow has ended.
/// </summary>
public partial class BrevantCharacterController
{
    private void FaceFoe(BasePlayerCharacterEntity character)
    {
        var isStriking = character.AttackComponent.IsAttacking || character.UsingSkill is { IsForEnemies: true } skill && !skill.HasCustomAimControls();
        if (!isStriking
            || IsShoulderViewEnabled
            || character.CanStepAway && ReadMoveDirection() != Vector3.Zero
            || TargetGameEntity is not BaseCharacterEntity foe
            || foe.IsHideOrDead()
            || !IsAttackable(foe))
            return;
        TurnCharacterToEntity(foe);
    }
}
