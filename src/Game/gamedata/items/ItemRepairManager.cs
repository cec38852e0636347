namespace Torvane;

public partial class ItemRepairManager
{
}
