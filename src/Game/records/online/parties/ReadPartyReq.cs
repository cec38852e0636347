/*
 * Names the party to read; PartyResp can carry the party itself.
 */
namespace Torvane;

public partial struct ReadPartyReq : IDatabaseRecord
{
    public int PartyId { get; set; }
}
