/*
 * Names a guild and the skill to add to it.
 */
namespace Torvane;

public partial struct AddGuildSkillReq : IDatabaseRecord
{
    public int GuildId { get; set; }
    public int SkillId { get; set; }
}
