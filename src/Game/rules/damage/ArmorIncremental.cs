/*
 * Pairs an armor amount of type IncrementalFloat with its element, which may be null.
 */
namespace Torvane;

public partial struct ArmorIncremental
{
    public DamageElement? damageElement;
    public IncrementalFloat amount;
}
