namespace Torvane;

public partial struct EquipmentBonus
{
}
