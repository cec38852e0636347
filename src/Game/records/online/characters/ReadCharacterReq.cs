/*
 * Asks the database for one character, given with its user's id.
 */
namespace Torvane;

public partial struct ReadCharacterReq : IDatabaseRecord
{
    public string? UserId { get; set; }
    public string? CharacterId { get; set; }
    public bool ForceClearCache { get; set; }
}
