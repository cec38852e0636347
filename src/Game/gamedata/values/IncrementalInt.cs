namespace Torvane;

public partial struct IncrementalInt
{
}
