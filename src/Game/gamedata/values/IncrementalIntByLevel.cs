namespace Torvane;

public partial struct IncrementalIntByLevel
{
}
