/*
 * Pairs a status effect with the level for its buff, which can itself grow.
 */
namespace Torvane;

public partial struct StatusEffectApplying
{
    public StatusEffect? statusEffect;
    public IncrementalInt buffLevel;
}
