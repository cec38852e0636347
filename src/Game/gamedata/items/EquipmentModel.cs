namespace Torvane;

public partial class EquipmentModel
{
}
