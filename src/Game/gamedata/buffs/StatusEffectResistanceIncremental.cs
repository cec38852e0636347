/*
 * Pairs a status effect with an amount of resistance that grows by level.
 */
namespace Torvane;

public partial struct StatusEffectResistanceIncremental
{
    public StatusEffect? statusEffect;
    public IncrementalFloat amount;
}
