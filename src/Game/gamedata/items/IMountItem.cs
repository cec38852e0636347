namespace Torvane;

public partial interface IMountItem : IUsableItem
{
}
