/*
 * Takes server and client through a change of map. ServerSceneChange stops the old map's spawning,
 * LoadSceneRoutine records the new scene, and the two loaded callbacks tell the components and
 * then prepare the entities.
 */
namespace Torvane;

// Going to another map. The scene itself is opened by the program's state, which is only told its name here.
public abstract partial class BaseGameNetworkManager
{
    public override void ServerSceneChange(string sceneName)
    {
        if (!IsServer)
            return;
        ResetSpawning();
        base.ServerSceneChange(sceneName);
    }

    public override Task LoadSceneRoutine(string sceneName, bool online)
    {
        Log.Info($"LoadSceneRoutine: {sceneName}: {online}");
        GameInstance.CurrentSceneName = sceneName;
        GameInstance.CurrentState = SceneName.GetAppStateFromSceneName(sceneName);
        GameInstance.IsOnline = online;
        return Task.CompletedTask;
    }

    public override void OnClientOnlineSceneLoaded()
    {
        this.InvokeInstanceDevExtMethods("OnClientOnlineSceneLoaded");
        foreach (var component in ManagerComponents)
            component.OnClientOnlineSceneLoaded(this);
        // A host leaves this to SpawnEntities, which registers the entities itself.
        if (!IsServer)
            RegisterEntities();
    }

    public override void OnServerOnlineSceneLoaded()
    {
        this.InvokeInstanceDevExtMethods("OnServerOnlineSceneLoaded");
        foreach (var component in ManagerComponents)
            component.OnServerOnlineSceneLoaded(this);
        // The reset and the new time must come before SpawnEntities, which takes its token at once
        // and measures its delay from that time.
        ResetSpawning();
        serverSceneLoadedTime = Time.UnscaledNow;
        SpawnEntities().Forget(ClientGenericActions.MapFailed);
    }
}
