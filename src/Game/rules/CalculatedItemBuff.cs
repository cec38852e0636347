namespace Torvane;

public partial class CalculatedItemBuff
{
}
