namespace Torvane;

public partial class Int32GraphCalculator : GraphCalculator<int>
{
}
