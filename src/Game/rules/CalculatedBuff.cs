namespace Torvane;

public partial class CalculatedBuff
{
}
