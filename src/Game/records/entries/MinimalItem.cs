namespace Torvane;

public partial class MinimalItem
{
}
