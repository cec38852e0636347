namespace Torvane;

public partial interface IDefendEquipmentItem : IEquipmentItem
{
}
