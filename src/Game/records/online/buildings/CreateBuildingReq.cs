/*
 * Asks the database to store a new building on a map of a channel. It writes itself, and both
 * methods must keep the same order.
 */
using Engine.Net;

namespace Torvane;

public partial struct CreateBuildingReq : IDatabaseRecord
{
    public string? ChannelId { get; set; }
    public string? MapName { get; set; }
    public BuildingSaveData? BuildingData { get; set; }

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteString(ChannelId);
        writer.WriteString(MapName);
        // There is no flag for a missing building, so BuildingData must be set before this is
        // sent.
        BuildingData!.Serialize(writer);
    }

    public void Deserialize(NetReader reader)
    {
        ChannelId = reader.ReadString();
        MapName = reader.ReadString();
        BuildingData = reader.ReadRecord<BuildingSaveData>();
    }
}
