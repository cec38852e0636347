/*
 * Says which monster a skill summons, and how many, at what level and for how long, each amount
 * depending on the skill's level. Empty names no monster.
 */
namespace Torvane;

public partial struct SkillSummon
{
    public static readonly SkillSummon Empty;

    public BaseMonsterCharacterEntity? monsterEntity;

    /// <summary>Seconds.</summary>
    public IncrementalFloat duration;

    public IncrementalInt amountEachTime;
    /// <summary>
    /// The limit counts the summons of one skill on one user. It's enforced only after a use that
    /// summoned at least one.
    /// </summary>
    public IncrementalInt maxStack;
    public IncrementalInt level;

    public readonly BaseMonsterCharacterEntity? MonsterEntity => monsterEntity;

    public readonly IncrementalFloat Duration => duration;

    public readonly IncrementalInt AmountEachTime => amountEachTime;

    public readonly IncrementalInt MaxStack => maxStack;

    public readonly IncrementalInt Level => level;
}
