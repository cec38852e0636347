namespace Torvane;

public partial struct MinMaxFloat
{
}
