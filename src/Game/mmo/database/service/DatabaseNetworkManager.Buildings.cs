using Engine.Net;

namespace Torvane;

// The map server that read a map's buildings last is the one that writes them.
public partial class DatabaseNetworkManager
{
    protected Task CreateBuilding(RequestContext context, CreateBuildingReq request, RequestAnswer<BuildingResp> answer) =>
        Do(answer, store => SaveBuilding(store, context.Link.Name, request.ChannelId, request.MapName, request.BuildingData!));

    protected Task UpdateBuilding(RequestContext context, UpdateBuildingReq request, RequestAnswer<BuildingResp> answer) =>
        Do(answer, store =>
        {
            if (request.StorageItems is { } items)
            {
                store.Execute(
                    "replace into storages (storageType, storageOwnerId, reserverId, items) values (@type, @Id, '', @items)",
                    new { type = (int)StorageType.Building, request.BuildingData!.Id, items = StoreForms.Pack(items) });
            }
            return SaveBuilding(store, context.Link.Name, request.ChannelId, request.MapName, request.BuildingData!);
        });

    protected Task DeleteBuilding(RequestContext context, DeleteBuildingReq request, RequestAnswer<EmptyMessage> answer) =>
        Do(answer, store =>
        {
            RequireMap(store, context.Link.Name, request.ChannelId, request.MapName);
            store.Execute("delete from buildings where channelId = @ChannelId and mapName = @MapName and id = @BuildingId", request);
            store.Execute(
                "delete from storages where storageType = @type and storageOwnerId = @BuildingId", new { type = (int)StorageType.Building, request.BuildingId });
        });

    protected Task ReadBuildings(RequestContext context, ReadBuildingsReq request, RequestAnswer<BuildingsResp> answer) =>
        Do(answer, store =>
        {
            if (context.Link.Name is { Length: > 0 } holder)
                store.Execute("replace into maps (channelId, mapName, holder) values (@ChannelId, @MapName, @holder)", new { request.ChannelId, request.MapName, holder });
            var buildings = store.Read<byte[]>("select data from buildings where channelId = @ChannelId and mapName = @MapName", request);
            return new BuildingsResp { List = buildings.ConvertAll(StoreForms.UnpackBuilding) };
        });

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
        if (store.Find<string>("select holder from maps where channelId = @channelId and mapName = @mapName", new { channelId, mapName }) is { } known && known != holder)
            throw new StoreRefusal();
    }
}
