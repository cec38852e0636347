/*
 * Pairs a damage element, which may be null, with a plain amount.
 */
namespace Torvane;

public partial struct ResistanceAmount
{
    public DamageElement? damageElement;
    public float amount;
}
