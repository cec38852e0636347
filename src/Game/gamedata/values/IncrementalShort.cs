namespace Torvane;

public partial struct IncrementalShort
{
}
