namespace Torvane;

// What comes with a map and goes with it.
public partial class GameInstance
{
    // Monsters that arrive after their map has been left belong to nobody.
    private static int mapsLeft;

    /// <summary>The class and the template of one kind of monster.</summary>
    public static async Task AddMonster(string key)
    {
        var visit = mapsLeft;
        await AddMonsterCharacterFromAddressables(key + "_MonsterCharacter");
        if (visit == mapsLeft)
            await AddMonsterEntitiesFromAddressables(key);
    }

    public static async Task AddMonsterCharacterFromAddressables(string characterId)
    {
        var visit = mapsLeft;
        if (await ResourceController.GetAssetAddressable<MonsterCharacter>(characterId, true) is not { } character || visit != mapsLeft)
            return;
        MonsterCharacters.TryAdd(character.DataId, character);
        PrepareRelatedData();
    }

    public static async Task AddMonsterEntitiesFromAddressables(string characterPrefabName)
    {
        var visit = mapsLeft;
        if (await ResourceController.GetAssetAddressable<GameObject>(characterPrefabName, true) is not { } template)
            Log.Error($"AddMonsterEntitiesFromAddressables failed: {characterPrefabName}");
        else if (template.Get<BaseMonsterCharacterEntity>() is not { } entity)
            Log.Error($"AddMonsterEntitiesFromAddressables component BaseMonsterCharacterEntity not found: {characterPrefabName}");
        else if (visit == mapsLeft && MonsterCharacterEntities.TryAdd(entity.EntityId, entity))
            BaseGameNetworkManager.Singleton?.Assets.RegisterPrefab(entity.Identity);
    }

    /// <summary>
    /// Puts those who live on a map on its list, once they are loaded. The server places whom the list names, and players look
    /// there for whom they seek.
    /// </summary>
    public static void SettleNpcs(BaseMapInfo map)
    {
        var npcs = Array.ConvertAll(map.NpcSpawnDatas, data => new Npc
        {
            entityPrefab = string.IsNullOrEmpty(data.NpcAssetReference) ? null : Assets.Load<NpcEntity>(data.NpcAssetReference),
            position = data.Position,
            rotation = data.Rotation,
            graph = string.IsNullOrWhiteSpace(data.NpcGraphKey) ? null : Assets.Load<NpcDialogGraph>(data.GraphAddress),
        });
        // They were here at the last visit, too.
        MapNpcs.GetValueOrDefault(map.Id)?.RemoveAll(known => Array.Exists(npcs, npc => npc.position == known.position));
        AddToMap(MapNpcs, map, npcs);
    }

    /// <summary>For when the player leaves a map.</summary>
    public void ClearMapObjects()
    {
        mapsLeft++;
        if (BaseGameNetworkManager.Singleton is { } manager)
        {
            // Somebody's pet may be of the same kind. That comes along.
            foreach (var entity in MonsterCharacterEntities.Values.Where(entity => !CharacterEntities.ContainsKey(entity.EntityId)))
                manager.Assets.UnregisterPrefab(entity.Identity);
            foreach (var entity in NpcEntities.Values)
                manager.Assets.UnregisterPrefab(entity.Identity);
        }
        MonsterCharacterEntities.Clear();
        MonsterCharacters.Clear();
        NpcEntities.Clear();
    }
}
