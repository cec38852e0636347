namespace Torvane;

public partial class ClothItem : GeneralItem
{
}
