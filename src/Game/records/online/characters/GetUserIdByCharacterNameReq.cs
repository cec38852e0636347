/*
 * Asks the database which user a character name belongs to.
 */
namespace Torvane;

public partial struct GetUserIdByCharacterNameReq : IDatabaseRecord
{
    public string? CharacterName { get; set; }
}
