/*
 * Answers a character name with the id of that character.
 */
namespace Torvane;

public partial struct GetIdByCharacterNameResp : IDatabaseRecord
{
    public string? Id { get; set; }
}
