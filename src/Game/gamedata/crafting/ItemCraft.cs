namespace Torvane;

public partial class ItemCraft : BaseItemCraft
{
}
