/*
 * Answers a claim with an error key and the mail, which may be null.
 */
namespace Torvane;

public partial struct UpdateClaimMailItemsStateResp : IDatabaseRecord
{
    public UITextKeys Error { get; set; }
    public Mail? Mail { get; set; }
}
