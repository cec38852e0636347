/*
 * Names a mail together with the user asking for it.
 */
namespace Torvane;

public partial struct GetMailReq : IDatabaseRecord
{
    public string? MailId { get; set; }
    public string? UserId { get; set; }
}
