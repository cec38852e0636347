/*
 * Describes a shield as defensive equipment, adding the models for its sheathed state and its own
 * item type and title.
 */
namespace Torvane;

public partial class ShieldItem : BaseDefendEquipmentItem, IShieldItem
{
    public EquipmentModel[] sheathModels = [];

    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_SHIELD);

    public override ItemType ItemType => ItemType.Shield;

    public EquipmentModel[] SheathModels { get => sheathModels; set => sheathModels = value; }
}
