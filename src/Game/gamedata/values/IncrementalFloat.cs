namespace Torvane;

public partial struct IncrementalFloat
{
}
