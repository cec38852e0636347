namespace Torvane;

public partial class GeneralItem : BaseItem
{
}
