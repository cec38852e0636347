/*
 * Asks the database for the summon buffs stored for one character.
 */
namespace Torvane;

public partial struct GetSummonBuffsReq : IDatabaseRecord
{
    public string? CharacterId { get; set; }
}
