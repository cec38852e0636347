/*
 * Pairs a guild id with the amount for a gold change.
 */
namespace Torvane;

public partial struct ChangeGuildGoldReq : IDatabaseRecord
{
    public int GuildId { get; set; }
    public int ChangeAmount { get; set; }
}
