/*
 * Answers an email lookup with a count, not with users.
 */
namespace Torvane;

public partial struct FindEmailResp : IDatabaseRecord
{
    public long FoundAmount { get; set; }
}
