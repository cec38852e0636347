/*
 * Gives items that can be used their defaults: UseItem does nothing and returns false, and the
 * aiming members act as for an item without aim. Derived items override what they need.
 */
namespace Torvane;

/// <summary>An item that does something when it is used. Most are not aimed.</summary>
public abstract partial class UsableItem : BaseItem, IUsableItem
{
    public float useItemCooldown;

    public override ItemType ItemType => ItemType.Potion;

    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_CONSUMABLE);

    /// <summary>
    /// Virtual, so a derived item can fix its own, as ReduceLevelPotionItem does with 15.
    /// </summary>
    public virtual float UseItemCooldown => useItemCooldown;

    public virtual bool UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem) => false;

    public virtual bool HasCustomAimControls() => false;

    public virtual AimPosition UpdateAimControls(Vector2 aimAxes, params object[] data) => default;

    public virtual void FinishAimControls(bool isCancel) { }

    public virtual bool IsChanneledAbility() => false;
}
