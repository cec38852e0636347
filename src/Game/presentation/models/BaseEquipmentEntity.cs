namespace Torvane;

public abstract partial class BaseEquipmentEntity : Component
{
}
