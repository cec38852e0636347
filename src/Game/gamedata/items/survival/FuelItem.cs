namespace Torvane;

public partial class FuelItem : GeneralItem
{
}
