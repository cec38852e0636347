/*
 * Hands a buff's lists of status effects, put on when its bearer hits or is hit, to
 * ApplyStatusEffect, one list per method. The method name selects only the list: target is passed
 * on as given, so the caller has to match the two, and no weapon goes along.
 */
namespace Torvane;

public static partial class BuffExtensions
{
    public static void ApplySelfStatusEffectsWhenAttacking(this in Buff buff, int level, EntityInfo applier, BaseCharacterEntity? target) =>
        buff.selfStatusEffectsWhenAttacking.ApplyStatusEffect(level, applier, null, target);

    public static void ApplyEnemyStatusEffectsWhenAttacking(this in Buff buff, int level, EntityInfo applier, BaseCharacterEntity? target) =>
        buff.enemyStatusEffectsWhenAttacking.ApplyStatusEffect(level, applier, null, target);

    public static void ApplySelfStatusEffectsWhenAttacked(this in Buff buff, int level, EntityInfo applier, BaseCharacterEntity? target) =>
        buff.selfStatusEffectsWhenAttacked.ApplyStatusEffect(level, applier, null, target);

    public static void ApplyEnemyStatusEffectsWhenAttacked(this in Buff buff, int level, EntityInfo applier, BaseCharacterEntity? target) =>
        buff.enemyStatusEffectsWhenAttacked.ApplyStatusEffect(level, applier, null, target);
}
