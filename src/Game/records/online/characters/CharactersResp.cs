/*
 * Answers a question to the database with a list of characters.
 */
namespace Torvane;

public partial struct CharactersResp : IDatabaseRecord
{
    public List<PlayerCharacterData>? List { get; set; }
}
