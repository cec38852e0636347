/*
 * Applies status effects to a target after giving it two chances to resist. The first is its
 * resistance to that very effect; the second, for effects that take control away, weighs its
 * control resistance against the applier's control. An effect that passes both becomes a buff on
 * the target, and then its OnApply runs.
 */
namespace Torvane;

public static partial class CharacterDataExtensions
{
    /// <summary>
    /// Full chance on the scale of the control roll, where 10000 stands for 100%.
    /// </summary>
    private const int Certain = 10000;

    public static Dictionary<StatusEffect, float> GetCharacterStatusEffectResistances(this ICharacterData data) =>
        data.GetDatabase()?.GetCharacterStatusEffectResistances(data.Level) ?? [];

    public static void ApplyStatusEffect(
        this IEnumerable<StatusEffectApplying>? statusEffects,
        int level,
        EntityInfo applier,
        CharacterItem? weapon,
        BaseCharacterEntity? target
    )
    {
        foreach (var effect in statusEffects ?? [])
            effect.ApplyStatusEffect(level, applier, weapon, target);
    }

    public static void ApplyStatusEffect(
        this StatusEffectApplying effect,
        int level,
        EntityInfo applier,
        CharacterItem? weapon,
        BaseCharacterEntity? target
    )
    {
        if (level < 1 || !target.Exists() || !effect.statusEffect.Exists())
            return;
        var resistance = target.GetCharacterStatusEffectResistances().GetValueOrDefault(effect.statusEffect);
        // A resistance of 0.3 blocks about 30% of attempts, and 1 or more blocks all. Control is
        // checked last, only if this roll didn't block.
        if (resistance >= 1 || resistance > 0 && SharedRandom.Unit < resistance || IsControlResisted(effect.statusEffect, applier, target))
            return;
        var buffLevel = effect.buffLevel.GetAmount(level);
        target.ApplyBuff(effect.statusEffect.DataId, BuffType.StatusEffect, buffLevel, applier, weapon);
        effect.statusEffect.OnApply(target, applier, weapon, level, buffLevel);
    }

    // Effects that take control away are weighed against the applier's own control.
    private static bool IsControlResisted(StatusEffect effect, EntityInfo applier, BaseCharacterEntity target)
    {
        var resistance = target.CachedData.Stats.controlResistance;
        // Control effects are recognised by their exact DefaultTitle, so renaming one exempts it
        // from this check.
        if (resistance <= 0 || effect.DefaultTitle is not ("Stun" or "Freeze" or "Slow" or "Silence"))
            return false;
        // Without an applying character there is no control to compare, so the effect isn't
        // resisted here.
        if (!applier.TryGetEntity(out BaseCharacterEntity? character))
            return false;
        // Control 2000 against resistance 5000 gives 7000, so rolls above that, about 30%, resist.
        // At 10000 or more no roll can resist; below 1 the effect is always resisted.
        var chance = character.CachedData.Stats.control - resistance + Certain;
        return chance < 1 || SharedRandom.Range(0, Certain) > chance;
    }
}
