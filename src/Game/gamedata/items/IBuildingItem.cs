namespace Torvane;

public partial interface IBuildingItem : IUsableItem
{
}
