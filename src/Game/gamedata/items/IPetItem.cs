namespace Torvane;

public partial interface IPetItem : IUsableItem
{
}
