namespace Torvane;

public partial class ItemRepair : Definition
{
}
