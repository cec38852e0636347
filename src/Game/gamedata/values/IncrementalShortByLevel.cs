namespace Torvane;

public partial struct IncrementalShortByLevel
{
}
