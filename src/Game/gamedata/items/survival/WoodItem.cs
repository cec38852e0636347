namespace Torvane;

public partial class WoodItem : GeneralItem
{
}
