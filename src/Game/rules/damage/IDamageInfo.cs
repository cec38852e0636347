namespace Torvane;

public partial interface IDamageInfo
{
}
