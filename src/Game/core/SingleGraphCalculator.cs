namespace Torvane;

public partial class SingleGraphCalculator : GraphCalculator<float>
{
}
