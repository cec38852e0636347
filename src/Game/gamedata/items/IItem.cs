namespace Torvane;

public partial interface IItem
{
}
