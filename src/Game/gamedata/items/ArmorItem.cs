namespace Torvane;

public partial class ArmorItem : BaseDefendEquipmentItem, IArmorItem
{
}
