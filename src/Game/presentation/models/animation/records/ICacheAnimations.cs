namespace Torvane;

public partial interface ICacheAnimations
{
}
