/*
 * Pairs a user id with the amount for a gold change.
 */
namespace Torvane;

public partial struct ChangeGoldReq : IDatabaseRecord
{
    public string? UserId { get; set; }
    public int ChangeAmount { get; set; }
}
