/*
 * Names the user whose VIP experience is asked for.
 */
namespace Torvane;

public partial struct GetVipExpReq : IDatabaseRecord
{
    public string? UserId { get; set; }
}
