/*
 * Names the mail that a user wants marked as deleted.
 */
namespace Torvane;

public partial struct UpdateDeleteMailStateReq : IDatabaseRecord
{
    public string? MailId { get; set; }
    public string? UserId { get; set; }
}
