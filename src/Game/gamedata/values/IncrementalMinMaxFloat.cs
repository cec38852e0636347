namespace Torvane;

public partial struct IncrementalMinMaxFloat
{
}
