/*
 * Carries one user's VIP experience back as a single integer.
 */
namespace Torvane;

public partial struct VipExpResp : IDatabaseRecord
{
    public int VipExp { get; set; }
}
