/*
 * Loads what a map needs and then keeps its inhabitants going. PreAssetsProcess waits for the
 * server's map, loads quests, monsters, common objects and NPCs, and moves on to SceneDownloading.
 * FindInhabitants searches the open scenes, so the map's scene has to be there before it; Populate
 * then starts the drop areas and spawn points once and updates the points on each call.
 */
namespace Torvane;

// What lives on the map, and who keeps it there.
public partial class BaseMapStateController
{
    private BaseMapController? map;
    private GroundPreparation? ground;
    private bool isPopulated;

    private async Task PreAssetsProcess()
    {
        await WaitFor("the server's map", () => BaseGameNetworkManager.CurrentMapInfo.Exists() || IsOver);
        // The wait also ends when the phase is over, and then there may be no map; past this
        // return CurrentMapInfo was found.
        if (IsOver)
            return;
        var mapInfo = BaseGameNetworkManager.CurrentMapInfo!;
        var game = GameInstance.Singleton;
        // These load side by side, and the NPCs wait for all of them. If one fails, the exception
        // leaves here and the state doesn't move on.
        await Task.WhenAll([game.InitQuest(), .. mapInfo.MonsterKeys.Select(GameInstance.AddMonster), game.AddCommonObjects()]);
        await LoadNpcProcess(mapInfo);
        ground = new GroundPreparation(mapInfo);
        GoOn(MapState.SceneDownloading);
    }

    private async Task LoadNpcProcess(BaseMapInfo mapInfo)
    {
        var npcs = mapInfo.NpcSpawnDatas;
        // Several NPCs may share a dialog graph; Distinct has it loaded and added once.
        var graphs = npcs.Where(npc => !string.IsNullOrWhiteSpace(npc.NpcGraphKey)).Select(npc => npc.GraphAddress).Distinct().ToArray();
        if (graphs.Length > 0)
        {
            foreach (var graph in await ResourceController.GetAssetsAddressable<NpcDialogGraph>(graphs))
                GameInstance.AddNpcDialogs(graph.GetDialogs());
        }
        var references = npcs.Select(npc => npc.NpcAssetReference).OfType<string>().Where(reference => reference.Length > 0).Distinct().ToList();
        if (references.Count == 0)
            return;
        var entities = await ResourceController.GetAssetsAddressable<NpcEntity>(references, "CurrentNpcList");
        // The phase may have ended during the load; then no prefab is registered and no NPC is
        // settled.
        if (IsOver)
            return;
        foreach (var entity in entities)
            BaseGameNetworkManager.Singleton?.Assets.RegisterPrefab(entity.Identity);
        GameInstance.AddNpcEntities(entities);
        GameInstance.SettleNpcs(mapInfo);
        // Who begins on this map may have been sent here by somebody of another, and has to find back.
        foreach (var other in GameInstance.MapInfos.Values.Where(other => !GameInstance.MapNpcs.ContainsKey(other.Id)).ToArray())
            GameInstance.SettleNpcs(other);
    }

    /// <summary>
    /// Null if no open scene has a map controller.
    /// </summary>
    private void FindInhabitants() => map = Scenes.FindAll<BaseMapController>().FirstOrDefault();

    private void Populate(BaseMapController map)
    {
        // The flag keeps Init and Begin to a single run, areas before points. The first call goes
        // on to update the points as well.
        if (!isPopulated)
        {
            foreach (var area in map.itemDropAreas)
                area.Init();
            foreach (var point in map.monsterSpawnPoints)
                point.Begin();
            isPopulated = true;
        }
        foreach (var point in map.monsterSpawnPoints)
            point.Update();
    }
}
