using Engine.Net;

namespace Torvane;

// What comes with a map and goes with it.
public partial class GameInstance
{
    /// <summary>The class and the template of one kind of monster.</summary>
    public static async Task AddMonster(string key)
    {
        await AddMonsterCharacterFromAddressables(key + "_MonsterCharacter");
        await AddMonsterEntitiesFromAddressables(key);
    }

    public static async Task AddMonsterCharacterFromAddressables(string characterId)
    {
        if (await ResourceController.GetAssetAddressable<MonsterCharacter>(characterId, true) is not { } character)
            return;
        MonsterCharacters.TryAdd(character.DataId, character);
        PrepareRelatedData();
    }

    public static async Task AddMonsterEntitiesFromAddressables(string characterPrefabName)
    {
        if (await ResourceController.GetAssetAddressable<GameObject>(characterPrefabName, true) is not { } template)
            Log.Error($"AddMonsterEntitiesFromAddressables failed: {characterPrefabName}");
        else if (template.Get<BaseMonsterCharacterEntity>() is not { } entity)
            Log.Error($"AddMonsterEntitiesFromAddressables component BaseMonsterCharacterEntity not found: {characterPrefabName}");
        else if (MonsterCharacterEntities.TryAdd(entity.EntityId, entity))
            BaseGameNetworkManager.Singleton?.Assets.RegisterPrefab(entity.Identity);
    }

    public static async Task AddPoolingObjectFromAddressable(string addressName)
    {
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

    /// <summary>For when the player leaves a map.</summary>
    public void ClearMapObjects()
    {
        if (BaseGameNetworkManager.Singleton is { } manager)
        {
            foreach (var entity in MonsterCharacterEntities.Values)
                manager.Assets.UnregisterPrefab(entity.Identity);
            foreach (var entity in NpcEntities.Values)
                manager.Assets.UnregisterPrefab(entity.Identity);
        }
        MonsterCharacterEntities.Clear();
        MonsterCharacters.Clear();
        NpcEntities.Clear();
    }
}
