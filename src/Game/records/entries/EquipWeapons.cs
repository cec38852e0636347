namespace Torvane;

public partial class EquipWeapons
{
}
