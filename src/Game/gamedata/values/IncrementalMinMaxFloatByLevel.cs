namespace Torvane;

public partial struct IncrementalMinMaxFloatByLevel
{
}
