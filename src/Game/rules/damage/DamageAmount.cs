/*
 * Pairs a damage range with its element, which may be null.
 */
namespace Torvane;

public partial struct DamageAmount
{
    public DamageElement? damageElement;
    public MinMaxFloat amount;
}
