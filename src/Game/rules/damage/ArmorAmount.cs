/*
 * Pairs one armor amount with its damage element, which may be null.
 */
namespace Torvane;

public partial struct ArmorAmount
{
    public DamageElement? damageElement;
    public float amount;
}
