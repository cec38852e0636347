/*
 * Picks the skill a monster uses next and, for CacheSkillLevels, follows each HeavyBlow to the
 * blows after it. The shuffled list belongs to the class of monsters, so its entities share one
 * order.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

public partial class MonsterCharacter
{
    private readonly List<MonsterSkill> tempRandomSkills = [];

    // It can do whatever follows, too.
    private static IEnumerable<MonsterSkill> FindRow(MonsterSkill entry)
    {
        // Ends after a skill that is no HeavyBlow or has no next, so a chain must not lead back
        // into itself.
        for (var skill = entry.skill; skill.Exists(); skill = (skill as HeavyBlow)?.next)
            yield return entry with { skill = skill };
    }

    /// <summary>What the monster uses next, if anything. The order decides between those that suit, so it's shuffled after each.</summary>
    public virtual bool RandomSkill(BaseMonsterCharacterEntity entity, [NotNullWhen(true)] out BaseSkill? skill, out int level)
    {
        (skill, level) = (null, 1);
        if (skills.Length == 0 || !entity.CanUseSkill())
            return false;
        if (tempRandomSkills.Count != skills.Length)
        {
            tempRandomSkills.Clear();
            tempRandomSkills.AddRange(skills);
        }
        // One draw serves all entries: 0.3 rules out a useRate of 0.2 and admits 0.5. The chance
        // that any skill is used is thus the highest rate among those that suit, not the sum.
        var drawn = SharedRandom.Unit;
        foreach (var entry in tempRandomSkills)
        {
            // A useWhenHpRate of 0 or less sets no condition on health.
            if (drawn < entry.useRate && entry.skill.Exists() && (entry.useWhenHpRate <= 0 || entity.HpRate <= entry.useWhenHpRate)
                && !(entry.skill is HeavyBlow blow && !blow.Suits(entity)))
            {
                (skill, level) = (entry.skill, entry.level);
                tempRandomSkills.Shuffle();
                return true;
            }
        }
        return false;
    }
}
