namespace Torvane;

public partial interface IEquipmentItem : IItem
{
}
