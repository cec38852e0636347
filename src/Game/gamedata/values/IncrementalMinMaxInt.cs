namespace Torvane;

public partial struct IncrementalMinMaxInt
{
}
