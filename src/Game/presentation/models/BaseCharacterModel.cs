namespace Torvane;

public abstract partial class BaseCharacterModel : GameEntityModel, IMoveableModel, IDeadableModel
{
    public virtual void SetEquipItems(IList<CharacterItem> equipItems, IList<EquipWeapons> selectableWeaponSets, byte equipWeaponSet, bool isWeaponsSheathed) =>
        throw new NotImplementedException();

    public virtual void SetBuffs(IList<CharacterBuff> buffs) => throw new NotImplementedException();

    public virtual void SetIsDead(bool isDead) => throw new NotImplementedException();

    public virtual void SetMoveAnimationSpeedMultiplier(float moveAnimationSpeedMultiplier) => throw new NotImplementedException();

    public virtual void SetMovementState(MovementState movementState, ExtraMovementState extraMovementState, Vector2 direction2D, bool isFreezeAnimation) =>
        throw new NotImplementedException();

    public virtual Transform? GetRightHandMissileDamageTransform() => throw new NotImplementedException();

    public virtual Transform? GetLeftHandMissileDamageTransform() => throw new NotImplementedException();
}
