/*
 * Places a character in a party, along with its social data.
 */
namespace Torvane;

public partial struct UpdateCharacterPartyReq : IDatabaseRecord
{
    public int PartyId { get; set; }
    public SocialCharacterData SocialCharacterData { get; set; }
}
