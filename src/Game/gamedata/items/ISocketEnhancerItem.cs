/*
 * Exposes an enhancer's bonus, both as written and as a calculated buff, with the status effects
 * for attacking and being attacked.
 */
namespace Torvane;

public partial interface ISocketEnhancerItem : IItem
{
    EquipmentBonus SocketEnhanceEffect { get; }

    CalculatedItemBuff CacheSocketEnhanceEffect { get; }
    StatusEffectApplying[] SelfStatusEffectsWhenAttacking { get; }
    StatusEffectApplying[] EnemyStatusEffectsWhenAttacking { get; }
    StatusEffectApplying[] SelfStatusEffectsWhenAttacked { get; }
    StatusEffectApplying[] EnemyStatusEffectsWhenAttacked { get; }
}
