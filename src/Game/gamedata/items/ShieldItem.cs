namespace Torvane;

public partial class ShieldItem : BaseDefendEquipmentItem, IShieldItem
{
}
