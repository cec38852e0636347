namespace Torvane;

public partial interface ICustomAimController
{
}
