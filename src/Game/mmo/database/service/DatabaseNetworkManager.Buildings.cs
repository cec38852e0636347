/*
 * Keeps the buildings of each map and channel as packed rows, and what lies in them as separate
 * rows in storages. Reading a map's buildings writes the caller's name into maps, and creating,
 * updating or deleting one then passes RequireMap, which compares the caller with that name. A
 * storage is found by the name FindStorageOwner gives: the building's own id, or for one of the
 * scene its id with a hash of channel and map. Reading, saving and deleting must agree on that
 * name, or the things in a building are lost from sight.
 */
using System.Data.Common;
using System.Security.Cryptography;
using System.Text;
using Engine.Net;

namespace Torvane;

// The map server that read a map's buildings last is the one that writes them.
public partial class DatabaseNetworkManager
{
    /// <summary>
    /// Under which name its things lie. One of the map is numbered by its place there, and every channel has one of that number.
    /// </summary>
    internal static string FindStorageOwner(string? channelId, string? mapName, BuildingSaveData building) =>
        building.IsSceneObject ? NameSceneStorage(channelId, mapName, building.Id) : building.Id;

    // Names of maps and channels may be longer than the column.
    private static string NameSceneStorage(string? channelId, string? mapName, string? id) =>
        $"{id}@{Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"{channelId}/{mapName}")))[..32]}";

    /// <summary>
    /// Goes the same way as an update and writes with replace, so a creation sent twice is no
    /// error.
    /// </summary>
    protected Task CreateBuilding(RequestContext context, CreateBuildingReq request, RequestAnswer<BuildingResp> answer) =>
        Do(answer, store => SaveBuilding(store, context.Link.Name, request.ChannelId, request.MapName, request.BuildingData!));

    protected Task UpdateBuilding(RequestContext context, UpdateBuildingReq request, RequestAnswer<BuildingResp> answer) =>
        Do(answer, store =>
        {
            // Null leaves the storage as it is, while an empty list is written and empties it.
            if (request.StorageItems is { } items)
            {
                // The row is replaced whole, which also clears its reserverId.
                store.Execute(
                    "replace into storages (storageType, storageOwnerId, reserverId, items) values (@type, @owner, '', @items)",
                    new
                    {
                        type = (int)StorageType.Building,
                        owner = FindStorageOwner(request.ChannelId, request.MapName, request.BuildingData!),
                        items = StoreForms.Pack(items),
                    });
            }
            return SaveBuilding(store, context.Link.Name, request.ChannelId, request.MapName, request.BuildingData!);
        });

    protected Task DeleteBuilding(RequestContext context, DeleteBuildingReq request, RequestAnswer<EmptyMessage> answer) =>
        Do(answer, store =>
        {
            // Comes first, so that a server that has lost the map deletes nothing.
            RequireMap(store, context.Link.Name, request.ChannelId, request.MapName);
            store.Execute("delete from buildings where channelId = @ChannelId and mapName = @MapName and id = @BuildingId", request);
            // Only the id is at hand here, not whether the building is of the scene, so both names
            // its storage can have are cleared.
            store.Execute(
                "delete from storages where storageType = @type and storageOwnerId in (@BuildingId, @ofScene)",
                new
                {
                    type = (int)StorageType.Building,
                    request.BuildingId,
                    ofScene = NameSceneStorage(request.ChannelId, request.MapName, request.BuildingId)
                });
        });

    protected Task ReadBuildings(RequestContext context, ReadBuildingsReq request, RequestAnswer<BuildingsResp> answer) =>
        DoAside(answer, store =>
        {
            // A named caller takes the map over from whoever had it, without asking; from then on
            // RequireMap refuses the former holder. A caller without a name only reads.
            if (context.Link.Name is { Length: > 0 } holder)
                store.Execute("replace into maps (channelId, mapName, holder) values (@ChannelId, @MapName, @holder)",
                    new { request.ChannelId, request.MapName, holder });
            var buildings = new List<BuildingSaveData>();
            foreach (var (id, data) in store.Read<(string, byte[])>(
                "select id, data from buildings where channelId = @ChannelId and mapName = @MapName", request))
            {
                // A null stands for a damaged building, which is skipped while the rest of the map
                // is still answered.
                if (ReadBuilding(store, request, id, data) is { } building)
                    buildings.Add(building);
            }
            return new BuildingsResp { List = buildings };
        });

    // The map is open without a damaged one, and what there is of it stays in the store.
    private static BuildingSaveData? ReadBuilding(StoreSession store, ReadBuildingsReq request, string id, byte[] data)
    {
        // Says in the log which row is damaged: buildings until the building is unpacked, storages
        // from then on.
        var table = "buildings";
        // Errors of the database itself aren't caught. They fail the whole request, as otherwise a
        // lost connection would look like a map with fewer buildings.
        try
        {
            var building = StoreForms.UnpackBuilding(data);
            table = "storages";
            TakeStorage(store, building, FindStorageOwner(request.ChannelId, request.MapName, building));
            return building;
        }
        catch (Exception error) when (error is not DbException)
        {
            Log.Error($"the building '{id}' of {request.MapName} on channel '{request.ChannelId}' is left out, as its row in the table {table} is damaged: {error.Message}");
            return null;
        }
    }

    // Once all channels shared what lay in a building of the map. Whoever comes first has it.
    private static void TakeStorage(StoreSession store, BuildingSaveData building, string owner)
    {
        var values = new { type = (int)StorageType.Building, building.Id, owner };
        // Renames the shared row only if this channel has none of its own yet. For id 7, the first
        // channel to read turns the row "7" into "7@" and its hash; the next finds no "7" left,
        // and its update changes nothing.
        if (building.IsSceneObject && store.Find<int>("select count(*) from storages where storageType = @type and storageOwnerId = @owner", values) == 0)
            store.Execute("update storages set storageOwnerId = @owner where storageType = @type and storageOwnerId = @Id", values);
        // The items are unpacked only as a test and then dropped. What can't be read throws here,
        // and ReadBuilding leaves the building out.
        StoreForms.UnpackItems(store.Find<byte[]>("select items from storages where storageType = @type and storageOwnerId = @owner", values));
    }

    /// <summary>
    /// The answer holds the building as it was sent; it isn't read back from the store.
    /// </summary>
    private static BuildingResp SaveBuilding(StoreSession store, string holder, string? channelId, string? mapName, BuildingSaveData building)
    {
        RequireMap(store, holder, channelId, mapName);
        store.Execute(
            "replace into buildings (channelId, mapName, id, data) values (@channelId, @mapName, @Id, @data)",
            new { channelId, mapName, building.Id, data = StoreForms.Pack(building) });
        return new BuildingResp { BuildingData = building };
    }

    private static void RequireMap(StoreSession store, string holder, string? channelId, string? mapName)
    {
        // A map without a row in maps is open to any caller. With "A" as its holder, "A" passes,
        // while "B" and a caller without a name are refused.
        if (store.Find<string>("select holder from maps where channelId = @channelId and mapName = @mapName",
            new { channelId, mapName }) is { } known && known != holder)
            throw new StoreRefusal();
    }
}
