/*
 * Pairs an infliction rate with its damage element, which may be null.
 */
namespace Torvane;

public partial struct DamageInflictionAmount
{
    public DamageElement? damageElement;
    public float rate;
}
