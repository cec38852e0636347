/*
 * Pairs an infliction rate of type IncrementalFloat with its element, which may be null.
 */
namespace Torvane;

public partial struct DamageInflictionIncremental
{
    public DamageElement? damageElement;
    public IncrementalFloat rate;
}
