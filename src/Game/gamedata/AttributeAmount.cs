/*
 * Pairs an attribute with a fixed amount, which GetStats multiplies into stats.
 */
namespace Torvane;

public partial struct AttributeAmount
{
    public Attribute? attribute;
    public float amount;
}
