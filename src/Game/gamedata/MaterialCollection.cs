namespace Torvane;

public partial struct MaterialCollection
{
}
