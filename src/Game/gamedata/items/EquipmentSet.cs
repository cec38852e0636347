/*
 * Holds a list of bonuses, converts them on first use into calculated buffs at the same indexes,
 * and registers game data that they refer to.
 */
namespace Torvane;

/// <summary>What wearing several pieces that belong together adds, by their number.</summary>
public partial class EquipmentSet : BaseGameData
{
    public EquipmentBonus[] effects = [];
    private CalculatedItemBuff[]? _cacheEffects;

    public EquipmentBonus[] Effects => effects;

    /// <summary>
    /// Built once and kept, so later changes to effects don't show here.
    /// </summary>
    public CalculatedItemBuff[] CacheEffects => _cacheEffects ??= Array.ConvertAll(effects, effect => new CalculatedItemBuff(effect));

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        foreach (var effect in effects)
        {
            GameInstance.AddAttributes(effect.attributes);
            GameInstance.AddAttributes(effect.attributesRate);
            // Resistances are keyed by damage element, as armors and damages are, so they are
            // registered as such.
            GameInstance.AddDamageElements(effect.resistances);
            GameInstance.AddDamageElements(effect.armors);
            GameInstance.AddDamageElements(effect.damages);
            GameInstance.AddSkills(effect.skills);
        }
    }
}
