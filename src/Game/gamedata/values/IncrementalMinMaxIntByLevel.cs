namespace Torvane;

public partial struct IncrementalMinMaxIntByLevel
{
}
