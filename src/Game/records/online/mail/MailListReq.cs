/*
 * Asks for a user's mail list, optionally with new mails only.
 */
namespace Torvane;

public partial struct MailListReq : IDatabaseRecord
{
    public string? UserId { get; set; }
    public bool OnlyNewMails { get; set; }
}
