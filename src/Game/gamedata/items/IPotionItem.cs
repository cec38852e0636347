namespace Torvane;

public partial interface IPotionItem : IUsableItem
{
}
