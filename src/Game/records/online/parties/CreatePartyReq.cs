/*
 * Carries a new party's leader and its sharing of experience and items.
 */
namespace Torvane;

public partial struct CreatePartyReq : IDatabaseRecord
{
    public bool ShareExp { get; set; }
    public bool ShareItem { get; set; }
    public string? LeaderCharacterId { get; set; }
}
