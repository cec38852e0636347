using QEL;

namespace Torvane;

/// <summary>Has a scene open as long as the program is in this phase.</summary>
public sealed class SceneKeeper(string sceneName) : BaseStateController
{
    private Scene? scene;

    public override void OnEnter()
    {
        scene = Scenes.Open(sceneName);
        IsSceneLoaded = scene is not null;
    }

    public override void OnLeave()
    {
        if (scene is { IsOpen: true })
            Scenes.Close(scene);
        base.OnLeave();
    }
}
