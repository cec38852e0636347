/*
 * Asks the database to save a changed building, with the contents of its storage if those changed
 * too. BuildingData must be set, while StorageItems may be null.
 */
using Engine.Net;

namespace Torvane;

public partial struct UpdateBuildingReq : IDatabaseRecord
{
    public string? ChannelId { get; set; }
    public string? MapName { get; set; }
    public BuildingSaveData? BuildingData { get; set; }

    /// <summary>Missing if the building's storage hasn't changed.</summary>
    public List<CharacterItem>? StorageItems { get; set; }

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteString(ChannelId);
        writer.WriteString(MapName);
        BuildingData!.Serialize(writer);
        // True means that no list follows. This keeps null, an unchanged storage, apart from an
        // empty list, a storage that was emptied.
        writer.WriteBool(StorageItems is null);
        if (StorageItems is not null)
            writer.WriteList(StorageItems);
    }

    public void Deserialize(NetReader reader)
    {
        ChannelId = reader.ReadString();
        MapName = reader.ReadString();
        BuildingData = reader.ReadRecord<BuildingSaveData>();
        StorageItems = reader.ReadBool() ? null : reader.ReadList<CharacterItem>();
    }
}
