/*
 * Names the user whose gold is asked for; GoldResp carries such a figure.
 */
namespace Torvane;

public partial struct GetGoldReq : IDatabaseRecord
{
    public string? UserId { get; set; }
}
