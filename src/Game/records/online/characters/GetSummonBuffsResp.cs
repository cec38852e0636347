/*
 * Answers with the list of a character's stored summon buffs.
 */
namespace Torvane;

public partial struct GetSummonBuffsResp : IDatabaseRecord
{
    public List<CharacterBuff>? SummonBuffs { get; set; }
}
