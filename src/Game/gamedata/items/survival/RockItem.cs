namespace Torvane;

public partial class RockItem : GeneralItem
{
}
