namespace Torvane;

public partial interface IUsableItem : IItem, ICustomAimController
{
}
