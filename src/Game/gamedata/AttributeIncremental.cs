/*
 * Pairs an attribute with an amount that GetStats works out from a level.
 */
namespace Torvane;

public partial struct AttributeIncremental
{
    public Attribute? attribute;
    public IncrementalFloat amount;
}
