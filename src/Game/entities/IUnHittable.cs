namespace Torvane;

public partial interface IUnHittable
{
}
