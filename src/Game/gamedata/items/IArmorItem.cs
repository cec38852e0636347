namespace Torvane;

public partial interface IArmorItem : IDefendEquipmentItem
{
}
