/*
 * Carries mail list entries in a list that is null until set.
 */
namespace Torvane;

public partial struct MailListResp : IDatabaseRecord
{
    public List<MailListEntry>? List { get; set; }
}
