/*
 * Answers a username lookup with a count, not with users.
 */
namespace Torvane;

public partial struct FindUsernameResp : IDatabaseRecord
{
    public long FoundAmount { get; set; }
}
