/*
 * Names the party to delete by nothing but its id.
 */
namespace Torvane;

public partial struct DeletePartyReq : IDatabaseRecord
{
    public int PartyId { get; set; }
}
