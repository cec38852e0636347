/*
 * Pairs a user id with the amount for a cash change.
 */
namespace Torvane;

public partial struct ChangeCashReq : IDatabaseRecord
{
    public string? UserId { get; set; }
    public int ChangeAmount { get; set; }
}
