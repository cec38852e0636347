/*
 * Names a party and the character who is to lead it.
 */
namespace Torvane;

public partial struct UpdatePartyLeaderReq : IDatabaseRecord
{
    public int PartyId { get; set; }
    public string? LeaderCharacterId { get; set; }
}
