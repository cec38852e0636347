namespace Torvane;

public partial struct AttributeRandomAmount
{
}
