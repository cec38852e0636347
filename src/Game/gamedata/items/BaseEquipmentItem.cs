namespace Torvane;

public abstract partial class BaseEquipmentItem : BaseItem, IEquipmentItem
{
}
