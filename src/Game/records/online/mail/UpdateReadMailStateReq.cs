/*
 * Names the mail that a user has read.
 */
namespace Torvane;

public partial struct UpdateReadMailStateReq : IDatabaseRecord
{
    public string? MailId { get; set; }
    public string? UserId { get; set; }
}
