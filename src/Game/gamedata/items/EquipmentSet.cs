namespace Torvane;

public partial class EquipmentSet : BaseGameData
{
}
