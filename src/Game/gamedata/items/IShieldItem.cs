namespace Torvane;

public partial interface IShieldItem : IDefendEquipmentItem
{
}
