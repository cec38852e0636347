namespace Torvane;

public partial interface IAmmoItem : IItem
{
}
