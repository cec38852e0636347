/*
 * Pairs a damage range of type IncrementalMinMaxFloat with its element, which may be null.
 */
namespace Torvane;

public partial struct DamageIncremental
{
    public DamageElement? damageElement;
    public IncrementalMinMaxFloat amount;
}
