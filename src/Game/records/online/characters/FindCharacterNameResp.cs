/*
 * Answers a search for a character name with the number found.
 */
namespace Torvane;

public partial struct FindCharacterNameResp : IDatabaseRecord
{
    public long FoundAmount { get; set; }
}
