/*
 * Names the user whose cash is asked for; CashResp carries such a figure.
 */
namespace Torvane;

public partial struct GetCashReq : IDatabaseRecord
{
    public string? UserId { get; set; }
}
