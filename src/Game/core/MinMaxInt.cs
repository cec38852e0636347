namespace Torvane;

public partial struct MinMaxInt
{
}
