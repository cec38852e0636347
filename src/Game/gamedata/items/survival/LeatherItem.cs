namespace Torvane;

public partial class LeatherItem : GeneralItem
{
}
