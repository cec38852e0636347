/*
 * Asks the database to delete one building, named by channel, map and id.
 */
namespace Torvane;

public partial struct DeleteBuildingReq : IDatabaseRecord
{
    public string? ChannelId { get; set; }
    public string? MapName { get; set; }
    public string? BuildingId { get; set; }
}
