namespace Torvane;

public partial interface IMoveableModel
{
}
