/*
 * Carries one user's cash balance back as a single integer.
 */
namespace Torvane;

public partial struct CashResp : IDatabaseRecord
{
    public int Cash { get; set; }
}
