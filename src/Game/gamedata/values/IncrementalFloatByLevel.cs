namespace Torvane;

public partial struct IncrementalFloatByLevel
{
}
