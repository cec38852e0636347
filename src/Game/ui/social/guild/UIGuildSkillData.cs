namespace Torvane;

/// <summary>A guild skill at the level that is shown.</summary>
public record struct UIGuildSkillData(GuildSkill? guildSkill, int targetLevel);
