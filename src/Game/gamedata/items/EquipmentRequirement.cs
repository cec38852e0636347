namespace Torvane;

public partial struct EquipmentRequirement
{
}
