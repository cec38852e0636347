namespace Torvane;

public partial struct AttributeAmount
{
}
