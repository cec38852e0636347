using Engine.Net;

namespace Torvane.MMO;

// Buildings belong to the map on its channel. What has changed of them is part of each round.
public partial class MapNetworkManager
{
    // In seconds. Time passes for all of them, which is no reason to save them all the time.
    private const float LifeTimeStep = 60;

    // As the database has them, by id.
    private readonly Dictionary<string, byte[]> savedBuildings = [];
    private readonly NetWriter buildingWriter = new();

    private string MapName => CurrentMapInfo!.Id;

    protected override async Task PreSpawnEntities()
    {
        savedBuildings.Clear();
        await Wait.Until(() => !IsAllocate, SceneToken);
        // An instance begins as it was made.
        if (!IsInstanceMap())
        {
            await Wait.Until(() => Database.IsClientConnected);
            var buildings = (await Read(() => Database.ReadBuildingsAsync(new() { ChannelId = ChannelId, MapName = MapName }))).Response.List ?? [];
            foreach (var building in buildings)
                savedBuildings[building.Id] = [];
            foreach (var building in buildings)
            {
                var owner = DatabaseNetworkManager.FindStorageOwner(ChannelId, MapName, building);
                var items = await Read(() => Database.ReadStorageItemsAsync(new() { StorageType = StorageType.Building, StorageOwnerId = owner }));
                if (items.Response.StorageItems is { Count: > 0 } kept)
                    ServerStorageHandlers!.SetStorageItems(new StorageId(StorageType.Building, building.Id), kept);
            }
            SavedBuildings.Place(buildings);
        }
        else
        {
            SavedBuildings.Place([]);
        }
        await base.PreSpawnEntities();
    }

    // A map that began without them would save its emptiness in their place.
    private async Task<DatabaseApiResult<T>> Read<T>(Func<Task<DatabaseApiResult<T>>> ask, int mostTries = int.MaxValue)
    {
        var token = SceneToken;
        for (var tries = 1; ; tries++)
        {
            var found = await ask();
            if (found.IsSuccess || tries == mostTries)
                return found;
            await Wait.UnscaledMilliseconds(500, token);
        }
    }

    private void SaveBuildings()
    {
        if (!IsReadyToInstantiatePlayers || IsInstanceMap())
            return;
        var gone = new HashSet<string>(savedBuildings.Keys);
        foreach (var building in ServerBuildingHandlers!.GetBuildings())
        {
            gone.Remove(building.Id);
            SaveBuilding(building.CloneTo(new BuildingSaveData()));
        }
        foreach (var id in gone)
            DeleteBuilding(id).Forget();
    }

    private void SaveBuilding(BuildingSaveData building)
    {
        var items = ServerStorageHandlers!.GetAllStorageItems().TryGetValue(new StorageId(StorageType.Building, building.Id), out var kept) ? kept : null;
        var lifeTime = building.RemainsLifeTime;
        building.RemainsLifeTime = MathF.Ceiling(lifeTime / LifeTimeStep);
        buildingWriter.Reset();
        building.Serialize(buildingWriter);
        buildingWriter.WriteList(items);
        building.RemainsLifeTime = lifeTime;
        if (savedBuildings.TryGetValue(building.Id, out var known) && buildingWriter.Written.SequenceEqual(known))
            return;
        SaveBuilding(building, items, buildingWriter.ToArray()).Forget();
    }

    // The answer may get lost. Until it comes nobody knows how the database has it, only that it may.
    private async Task SaveBuilding(BuildingSaveData building, List<CharacterItem>? items, byte[] form)
    {
        var unknown = savedBuildings[building.Id] = new byte[1]; // the next save has another
        var saved = await Database.UpdateBuildingAsync(new() { ChannelId = ChannelId, MapName = MapName, BuildingData = building, StorageItems = items });
        if (saved.IsSuccess && savedBuildings.GetValueOrDefault(building.Id) == unknown)
            savedBuildings[building.Id] = form;
    }

    private async Task DeleteBuilding(string id)
    {
        if (await Database.DeleteBuildingAsync(new() { ChannelId = ChannelId, MapName = MapName, BuildingId = id }) is { IsSuccess: true })
            savedBuildings.Remove(id);
    }
}
