/*
 * Asks the database to delete a character, given with its user's id.
 */
namespace Torvane;

public partial struct DeleteCharacterReq : IDatabaseRecord
{
    public string? UserId { get; set; }
    public string? CharacterId { get; set; }
}
