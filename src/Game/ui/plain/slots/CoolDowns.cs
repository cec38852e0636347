/*
 * Turns the time left of a cooldown into a share of the whole wait, for items and for skills. Both
 * look up the time left in the playing character's usage list through Remaining, which gives 0
 * without a player or a matching entry.
 */
using Torvane;

namespace Brevant;

/// <summary>How much of the wait is left, 1 to 0.</summary>
internal static class CoolDowns
{
    /// <summary>
    /// With 3 left of 12 the result is 0.25; an id that is no usable item gives 0.
    /// </summary>
    public static float OfItem(int dataId) =>
        GameInstance.Items.GetValueOrDefault(dataId) is IUsableItem { UseItemCooldown: > 0 } item
            ? Math.Clamp(Remaining(SkillUsageType.UsableItem, dataId) / item.UseItemCooldown, 0, 1)
            : 0;

    public static float OfSkill(BaseSkill skill, int level)
    {
        var whole = skill.GetCoolDownDuration(level);
        return whole > 0 ? Math.Clamp(Remaining(SkillUsageType.Skill, skill.DataId) / whole, 0, 1) : 0;
    }

    private static float Remaining(SkillUsageType type, int dataId)
    {
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists())
            return 0;
        var usages = player.SkillUsages;
        for (var i = 0; i < usages.Count; i++)
        {
            if (usages[i].type == type && usages[i].dataId == dataId)
                return usages[i].coolDownRemainsDuration;
        }
        return 0;
    }
}
