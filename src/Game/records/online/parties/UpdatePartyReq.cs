/*
 * Carries a party's two sharing switches, both sent together.
 */
namespace Torvane;

public partial struct UpdatePartyReq : IDatabaseRecord
{
    public int PartyId { get; set; }
    public bool ShareExp { get; set; }
    public bool ShareItem { get; set; }
}
