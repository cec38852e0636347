namespace Torvane;

public static partial class AddressableHelper
{
    /// <summary>The last scene that took the place of another.</summary>
    public static Scene? sceneInstance;

    /// <summary>Null if there is no such scene.</summary>
    public static Operation<Scene>? LoadSceneAsyncProgress(string path, SceneMode mode = SceneMode.Additive) =>
        FindAddress(path, "scene") is { } address ? Scenes.OpenAsync(address, mode) : null;

    /// <summary>Puts the scene in the place of the active one.</summary>
    public static async Task<Scene?> LoadSceneAsync(string path)
    {
        if (FindAddress(path, "scene") is not { } address)
            return null;
        await Wait.Frame;
        // Only now, because another load may have ended meanwhile.
        var before = Scenes.Active;
        if (Scenes.Open(address) is not { } scene)
            return null;
        Scenes.Close(before);
        return sceneInstance = scene;
    }

    /// <summary>At once, in the place of all others.</summary>
    public static void LoadSceneSync(string path)
    {
        if (FindAddress(path, "scene") is { } address && Scenes.Open(address, SceneMode.Single) is { } scene)
            sceneInstance = scene;
    }

    public static void UnloadScene(Scene? scene)
    {
        if (scene is { IsOpen: true })
            Scenes.Close(scene);
        else
            Log.Error($"Failed to unload scene '{scene?.Name}'.");
    }
}
