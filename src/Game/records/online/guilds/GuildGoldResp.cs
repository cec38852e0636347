/*
 * Carries one guild's gold back as a single integer.
 */
namespace Torvane;

public partial struct GuildGoldResp : IDatabaseRecord
{
    public int GuildGold { get; set; }
}
