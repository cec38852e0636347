/*
 * Names a character and the party it is to be cleared from.
 */
namespace Torvane;

public partial struct ClearCharacterPartyReq : IDatabaseRecord
{
    public string? CharacterId { get; set; }
    public int PartyId { get; set; }
}
