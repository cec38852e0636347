/*
 * Decides whether a guild skill may be raised or used. Raising depends on the character's guild
 * and its points, using only on the character's own cooldown records.
 */
namespace Torvane;

public partial class GuildSkill
{
    /// <summary>For the server, which knows the guilds.</summary>
    public bool CanLevelUp(IPlayerCharacterData? character, int level) =>
        character.Exists()
        && GameInstance.ServerGuildHandlers is { } guilds
        && guilds.TryGetGuild(character.GuildId, out var guild)
        && guild.skillPoint > 0
        && level < maxLevel;

    public bool CanUse(ICharacterData? character, int level)
    {
        if (!character.Exists() || level < 1)
            return false;
        var cooling = character.IndexOfSkillUsage(SkillUsageType.GuildSkill, DataId);
        // A negative index means no record, hence nothing to wait for.
        return cooling < 0 || character.SkillUsages[cooling].coolDownRemainsDuration <= 0;
    }
}
