namespace Torvane;

public abstract partial class GraphCalculator<T>
{
}
