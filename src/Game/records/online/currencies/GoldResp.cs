/*
 * Carries one user's gold balance back as a single integer.
 */
namespace Torvane;

public partial struct GoldResp : IDatabaseRecord
{
    public int Gold { get; set; }
}
