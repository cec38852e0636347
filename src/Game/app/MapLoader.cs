/*
 * Runs the phase in which a map is played. OnEnter starts Load, which waits for the map's info,
 * registers its monsters, opens the scene and leaves its results in the fields. Update uses each
 * of them as soon as it is there: it prepares the ground, reports the player ready once, and on a
 * server drives the spawn points. OnLeave cancels the load and closes what it opened.
 */
using QEL;

namespace Torvane;

/// <summary>Opens the map that the server plays, when everything that lives there is registered.</summary>
public class MapLoader(string sceneName) : BaseStateController
{
    /// <summary>
    /// Cancelled for good in OnLeave, so each entry into a map needs a new loader.
    /// </summary>
    private readonly CancellationTokenSource leaving = new();
    private Scene? scene;
    private BaseMapController? map;
    private GroundPreparation? ground;
    private bool isPopulated;
    private bool isReady;

    public override void OnEnter() => Load(leaving.Token).Forget();

    public override void Update()
    {
        ground?.Continue();
        // Nobody can be hurt before his player sees the world.
        if (!isReady && IsSceneLoaded && GameInstance.PlayingCharacterEntity is { } playing && playing.Exists())
        {
            isReady = true;
            playing.CallServerReady();
        }
        if (map.Exists() && BaseGameNetworkManager.Singleton is { IsServer: true, IsReadyToInstantiatePlayers: true })
            Populate(map);
    }

    public override void OnLeave()
    {
        leaving.Cancel();
        if (scene is { IsOpen: true })
            Scenes.Close(scene);
        if (GameInstance.Singleton.Exists())
            GameInstance.Singleton.ClearMapObjects();
        ResourceController.ReleaseUnusedAddressableAsset();
        base.OnLeave();
    }

    private async Task Load(CancellationToken token)
    {
        await Wait.Until(() => BaseGameNetworkManager.CurrentMapInfo.Exists(), token);
        var mapInfo = BaseGameNetworkManager.CurrentMapInfo!;
        foreach (var key in mapInfo.MonsterKeys)
            await GameInstance.AddMonster(key);
        // AddMonster isn't given the token, so leaving during that loop takes effect here, before
        // any scene is opened.
        token.ThrowIfCancellationRequested();
        if (BaseGameNetworkManager.Singleton is not { } manager)
            return;
        var isOnline = GameInstance.IsOnline;
        manager.LoadSceneStart(sceneName, isOnline);
        scene = Scenes.Open(sceneName);
        if (scene is null)
            return;
        manager.LoadSceneDone(sceneName, isOnline).Forget();
        map = Scenes.FindAll<BaseMapController>().FirstOrDefault();
        ground = new GroundPreparation(mapInfo);
        IsSceneLoaded = true;
    }

    /// <summary>
    /// Called in each frame on a server. The flag changes only after the loop, so every point gets
    /// Begin once, just before its first Update.
    /// </summary>
    private void Populate(BaseMapController map)
    {
        foreach (var point in map.monsterSpawnPoints)
        {
            if (!isPopulated)
                point.Begin();
            point.Update();
        }
        isPopulated = true;
    }
}
