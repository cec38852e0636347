/*
 * Asks the database for the id that belongs to a character name.
 */
namespace Torvane;

public partial struct GetIdByCharacterNameReq : IDatabaseRecord
{
    public string? CharacterName { get; set; }
}
