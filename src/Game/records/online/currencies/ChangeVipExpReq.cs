namespace Torvane;

/// <summary>The amount is the user's new total.</summary>
public partial struct ChangeVipExpReq : IDatabaseRecord
{
    public string? UserId { get; set; }
    public int ChangeAmount { get; set; }
}
