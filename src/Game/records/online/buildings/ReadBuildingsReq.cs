/*
 * Asks the database for the buildings on one map of a channel.
 */
namespace Torvane;

public partial struct ReadBuildingsReq : IDatabaseRecord
{
    public string? ChannelId { get; set; }
    public string? MapName { get; set; }
}
