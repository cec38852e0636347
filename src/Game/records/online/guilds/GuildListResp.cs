/*
 * Carries guild list entries in a list that is null until set.
 */
namespace Torvane;

public partial struct GuildListResp : IDatabaseRecord
{
    public List<GuildListEntry>? List { get; set; }
}
