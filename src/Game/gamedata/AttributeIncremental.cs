namespace Torvane;

public partial struct AttributeIncremental
{
}
