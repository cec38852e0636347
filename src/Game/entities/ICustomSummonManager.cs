namespace Torvane;

public partial interface ICustomSummonManager
{
}
