namespace Torvane;

public partial class SpiceItem : GeneralItem
{
}
