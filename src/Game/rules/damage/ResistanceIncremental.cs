/*
 * Pairs a damage element, which may be null, with an IncrementalFloat amount.
 */
namespace Torvane;

public partial struct ResistanceIncremental
{
    public DamageElement? damageElement;
    public IncrementalFloat amount;
}
