namespace Torvane;

public partial interface ICustomAnimationModel
{
}
