/*
 * Fills the static registries of entity templates, characters, maps, portals and NPCs from lists
 * that may be null or have gaps. Most entity lists go through AddManyGameEntity to AddGameEntity,
 * which enters a template, prepares what it refers to and numbers its models. Portals and NPCs of
 * a map are first appended to that map's list by AddToMap, then their prefabs and dialogs go on to
 * their own registries. Repeated keys are ignored in the registries filled with TryAdd, but the
 * lists of a map grow with each call.
 */
using Engine.Net;

namespace Torvane;

// Templates of entities. Those that stand in a scene are no templates, but what they refer to counts, too.
public partial class GameInstance
{
    public static readonly Dictionary<int, NetworkIdentity> OtherNetworkObjectPrefabs = [];

    /// <summary>The first template of an address stays. False only if there is nothing to add.</summary>
    public static bool AddGameEntity<T>(Dictionary<int, T> dict, T? entity) where T : class, IGameEntity
    {
        if (!entity.Exists())
            return false;
        // A scene object skips TryAdd and goes on to the preparation below. For a template whose
        // address is known the method ends here with true, so true doesn't mean that an entry was
        // made. Adding one prefab twice gives true both times, but its data is prepared and its
        // models are numbered only the first time.
        if (!entity.Identity.IsSceneObject && !dict.TryAdd(entity.Identity.HashAssetId, entity))
            return true;
        entity.PrepareRelatesData();
        // Numbering starts at the root of the hierarchy, so models beside or above the entity's
        // own object are included.
        if (!entity.Identity.IsSceneObject)
            AssignModelIds(entity.Identity.Transform.Root.GameObject);
        return true;
    }

    public static void AddManyGameEntity<T>(Dictionary<int, T> dict, IEnumerable<T?>? list) where T : class, IGameEntity
    {
        foreach (var entity in list ?? [])
            AddGameEntity(dict, entity);
    }

    public static void AddItemDropEntities(IEnumerable<ItemDropEntity?>? entities) => AddManyGameEntity(ItemDropEntities, entities);

    public static void AddHarvestableEntities(IEnumerable<HarvestableEntity?>? entities) => AddManyGameEntity(HarvestableEntities, entities);

    public static void AddVehicleEntities(IEnumerable<VehicleEntity?>? entities) => AddManyGameEntity(VehicleEntities, entities);

    public static void AddBuildingEntities(IEnumerable<BuildingEntity?>? entities) => AddManyGameEntity(BuildingEntities, entities);

    public static void AddWarpPortalEntities(IEnumerable<WarpPortalEntity?>? entities) => AddManyGameEntity(WarpPortalEntities, entities);

    public static void AddNpcEntities(IEnumerable<NpcEntity?>? entities) => AddManyGameEntity(NpcEntities, entities);

    public static void AddCharacterEntities(IEnumerable<BaseCharacterEntity?>? entities)
    {
        foreach (var entity in entities ?? [])
        {
            // Scene objects are passed over altogether here, whereas AddGameEntity still prepares
            // what they refer to.
            if (!entity.Exists() || entity.Identity.IsSceneObject)
                continue;
            // A player's entity goes into both registries under the same EntityId, so it can be
            // found as a character and as a player.
            CharacterEntities.TryAdd(entity.EntityId, entity);
            if (entity is BasePlayerCharacterEntity player)
                PlayerCharacterEntities.TryAdd(entity.EntityId, player);
        }
    }

    public static void AddCharacters(IEnumerable<BaseCharacter?>? characters)
    {
        foreach (var character in characters ?? [])
        {
            if (AddGameData(Characters, character) && character is PlayerCharacter player)
                PlayerCharacters.TryAdd(player.DataId, player);
        }
    }

    public static void AddMapInfos(IEnumerable<BaseMapInfo?>? mapInfos)
    {
        foreach (var mapInfo in mapInfos ?? [])
        {
            if (mapInfo.Exists())
                MapInfos.TryAdd(mapInfo.Id, mapInfo);
        }
    }

    public static void AddMapInfos(IEnumerable<string?>? ids)
    {
        foreach (var id in ids ?? [])
        {
            // The load isn't waited for, so the map is missing from MapInfos until it completes. A
            // failure shows up only in the log.
            if (id is not null)
                LoadMapInfoFromAddressables(id).Forget();
        }
    }

    public static void AddMapWarpPortals(IEnumerable<WarpPortals>? mapWarpPortals)
    {
        foreach (var entry in mapWarpPortals ?? [])
        {
            if (!entry.mapInfo.Exists())
                continue;
            AddToMap(MapWarpPortals, entry.mapInfo, entry.warpPortals);
            // Without portals the sequence is null, which AddManyGameEntity treats as empty.
            AddWarpPortalEntities(entry.warpPortals?.Select(portal => portal.entityPrefab));
        }
    }

    public static void AddMapNpcs(IEnumerable<Npcs>? mapNpcs)
    {
        foreach (var entry in mapNpcs ?? [])
        {
            if (!entry.mapInfo.Exists())
                continue;
            AddToMap(MapNpcs, entry.mapInfo, entry.npcs);
            foreach (var npc in entry.npcs ?? [])
            {
                // The start dialog and the dialogs of the graph are both added; an NPC may have
                // either, both or neither.
                AddNpcEntities([npc.entityPrefab]);
                AddNpcDialogs([npc.startDialog]);
                if (npc.graph.Exists())
                    AddNpcDialogs(npc.graph.GetDialogs());
            }
        }
    }

    public static void AddOtherNetworkObjects(IEnumerable<NetworkIdentity?>? networkObjects)
    {
        foreach (var identity in networkObjects ?? [])
        {
            if (identity.Exists())
                OtherNetworkObjectPrefabs.TryAdd(identity.HashAssetId, identity);
        }
    }

    private static void AddToMap<T>(Dictionary<string, List<T>> dict, BaseMapInfo mapInfo, T[]? entries)
    {
        // A map gets its list even when entries is null, so a lookup then finds an empty list
        // rather than no key.
        if (!dict.TryGetValue(mapInfo.Id, out var list))
            dict.Add(mapInfo.Id, list = []);
        // Nothing is compared: two entries passed twice for one map make a list of four.
        list.AddRange(entries ?? []);
    }

    // The topmost model counts twice; peers give the same numbers only if all do so.
    private static void AssignModelIds(GameObject template)
    {
        template.Get<GameEntityModel>()?.AssignId();
        var models = new List<GameEntityModel>();
        template.GetAllInChildren(models, true);
        // With a model on the root and two below it, AssignId runs four times: once above, then
        // for the three in the list.
        models.ForEach(model => model.AssignId());
    }
}
