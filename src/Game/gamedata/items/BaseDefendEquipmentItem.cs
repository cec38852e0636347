namespace Torvane;

public abstract partial class BaseDefendEquipmentItem : BaseEquipmentItem, IDefendEquipmentItem
{
}
