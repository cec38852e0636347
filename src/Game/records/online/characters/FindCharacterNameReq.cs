/*
 * Asks for characters by name on behalf of a finder, in pages set by Skip and Limit.
 */
namespace Torvane;

public partial struct FindCharacterNameReq : IDatabaseRecord
{
    public string? FinderId { get; set; }
    public string? CharacterName { get; set; }
    public int Skip { get; set; }
    public int Limit { get; set; }
}
