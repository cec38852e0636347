/*
 * Carries a guild's options as one string, with no structure imposed here.
 */
namespace Torvane;

public partial struct UpdateGuildOptionsReq : IDatabaseRecord
{
    public int GuildId { get; set; }
    public string? Options { get; set; }
}
