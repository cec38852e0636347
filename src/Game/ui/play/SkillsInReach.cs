/*
 * IsAny goes through the skills of the player's database and keeps its answer for BetweenLooks
 * seconds, while TakesPointNow works out a single skill afresh at each call.
 */
using Torvane;

namespace Brevant;

/// <summary>Whether skill points are of any use now. Looked up now and then, because much besides them decides it.</summary>
internal sealed class SkillsInReach
{
    private const double BetweenLooks = 1;

    private (BasePlayerCharacterEntity? Player, float Points) asked;
    private double nextLook;
    private bool isAny;

    public bool IsAny(BasePlayerCharacterEntity player)
    {
        if (player.SkillPoint < 1)
            return false;
        // Another player or another number of points is looked at immediately; whatever else
        // changes may be noticed up to a second late.
        if (asked == (player, player.SkillPoint) && Time.UnscaledNow < nextLook)
            return isAny;
        (asked, nextLook) = ((player, player.SkillPoint), Time.UnscaledNow + BetweenLooks);
        return isAny = player.GetDatabase()?.CacheSkillLevels.Keys.Any(skill => TakesPointNow(player, skill)) == true;
    }

    public static bool TakesPointNow(BasePlayerCharacterEntity player, BaseSkill skill) =>
        TakesPoints(player, skill) && AutoUpSkillsManager.CanLevelUp(player, skill);

    /// <summary>
    /// A skill not yet learnt is asked for its cost at level 0.
    /// </summary>
    private static bool TakesPoints(BasePlayerCharacterEntity player, BaseSkill skill) =>
        skill.GetRequireCharacterSkillPoint(player.IndexOfSkill(skill.DataId) is >= 0 and var index ? player.Skills[index].level : 0) > 0;
}
