/*
 * Names the mail whose items a user is claiming.
 */
namespace Torvane;

public partial struct UpdateClaimMailItemsStateReq : IDatabaseRecord
{
    public string? MailId { get; set; }
    public string? UserId { get; set; }
}
