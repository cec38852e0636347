/*
 * Fetches data, entities and pooled templates by address or label through ResourceController and
 * enters what arrives in the static registries of GameInstance. Entries are made after the await,
 * so a registry holds the new data only once the task has finished.
 * AddManyGameDataFromAddressables hands its caller no task, so its entries turn up at some later
 * time. A load that yields nothing is logged by some methods and passed over silently by others.
 */
using Engine.Net;

namespace Torvane;

// Data that comes when it is needed. It is registered whenever it is there; the first entry of an id stays.
public partial class GameInstance
{
    public static async Task AddPlayerCharacterFromAddressables(string characterId)
    {
        if (await ResourceController.GetAssetAddressable<PlayerCharacter>(characterId, true) is { } character)
            PlayerCharacters.TryAdd(character.DataId, character);
    }

    public static async Task LoadMapInfoFromAddressables(string id)
    {
        // The key is the id asked for, while AddMapInfos uses the map's own Id. The two have to be
        // equal for TryAdd to notice that a map is already there.
        if (await ResourceController.GetAssetAddressable<BaseMapInfo>(id, true) is { } mapInfo)
            MapInfos.TryAdd(id, mapInfo);
        else
            Log.Error($"LoadMapInfoFromAddressables failed: {id}");
    }

    public static async Task AddCharacterEntitiesFromAddressables(string characterPrefabName)
    {
        var template = await ResourceController.GetAssetAddressable<GameObject>(characterPrefabName, true);
        if (template?.Get<BasePlayerCharacterEntity>() is { } entity)
            PlayerCharacterEntities.TryAdd(entity.EntityId, entity);
    }

    public static async Task AddPoolingObjectFromAddressable(string addressName)
    {
        // The order of these checks counts. A descriptor that is already in the set ends the
        // method before the network step, so a second load of the same template doesn't register
        // its prefab again. A missing identity is noticed only after the descriptor has been
        // entered, so such a template is logged but stays in the pool set.
        if (await ResourceController.GetAssetAddressable<GameObject>(addressName, true) is not { } template)
            Log.Error($"AddPoolingObjectFromAddressable failed: {addressName}");
        else if (template.Get<IPoolDescriptor>() is not { } descriptor)
            Log.Error($"AddPoolingObjectFromAddressable: '{addressName}' has no pool descriptor");
        else if (!PoolingObjectPrefabs.Add(descriptor))
            return;
        else if (template.Get<NetworkIdentity>() is not { } identity)
            Log.Error($"AddPoolingObjectFromAddressable: '{addressName}' has no network identity");
        else
            BaseGameNetworkManager.Singleton?.Assets.RegisterPrefab(identity);
    }

    /// <summary>The asset of a definition's id, and what it refers to.</summary>
    public static async Task AddGameDataFromAddressables<T>(Dictionary<int, T> dict, T? data) where T : class, IGameData
    {
        // Tested before the await to spare a load. Two overlapping calls for one id can both get
        // past it and both reach AddGameData.
        if (!data.Exists() || dict.ContainsKey(data.DataId))
            return;
        if (await ResourceController.GetAssetAddressable<T>(data.Id, true) is not { } asset)
            return;
        // What is registered is the asset loaded under data.Id, not the definition passed in.
        AddGameData(dict, asset);
        asset.PrepareRelatesData();
    }

    public static async Task AddGameDataFromAddressables<T>(string label, Dictionary<int, T> dict) where T : class, IGameData
    {
        if (!string.IsNullOrWhiteSpace(label))
            AddManyGameData(dict, await ResourceController.GetAssetsAddressable<T>(label));
    }

    public static void AddManyGameDataFromAddressables<T>(Dictionary<int, T> dict, IEnumerable<T?>? list) where T : class, IGameData
    {
        // Null entries are let through, since the called method drops them. The loads run side by
        // side, so their order of arrival isn't fixed.
        foreach (var data in list ?? [])
            AddGameDataFromAddressables(dict, data).Forget();
    }

    public async Task AddAssetsFromAddressablesLabel<T>(Dictionary<int, T> dict, string label) where T : class, IGameData =>
        AddManyGameData(dict, await ResourceController.GetAssetsAddressable<T>(label));

    /// <summary>Has the asset at hand for whoever asks for it later, and gives it to the caller.</summary>
    public async Task<T?> LoadAssetFromAddressables<T>(T? asset, string path) where T : class
    {
        var loaded = await ResourceController.GetAssetAddressable<T>(path, true);
        if (loaded is null)
            Log.Error($"LoadAssetFromAddressable {path} failed.");
        // A failed load is logged even when the asset passed in can stand in for it; the result is
        // null only if both are missing.
        return loaded ?? asset;
    }

    /// <param name="descriptor">Found by the name of its object; without it, by the name given.</param>
    public static async Task AddPoolingObjectPrefabsProcess<T>(T? descriptor, string name) where T : Component, IPoolDescriptor
    {
        // A descriptor that is already pooled needs nothing. One that isn't serves only for its
        // object's name: the component found on the loaded template is what gets pooled.
        if (!descriptor.Exists())
            await AddPoolingObjectPrefabsProcess<T>(name);
        else if (!PoolingObjectPrefabs.Contains(descriptor))
            await AddPoolingObjectPrefabsProcess<T>(descriptor.GameObject.Name);
    }

    public static async Task<T?> AddPoolingObjectPrefabsProcess<T>(string name) where T : Component, IPoolDescriptor
    {
        var template = await ResourceController.GetAssetAddressable<GameObject>(name, true);
        var descriptor = template?.Get<T>();
        AddPoolingObjects([descriptor]);
        return descriptor;
    }
}
