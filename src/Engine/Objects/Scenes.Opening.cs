using Engine.Space;

namespace Engine;

public static partial class Scenes
{
    /// <summary>Its objects are there.</summary>
    public static event Action<Scene>? Opened;

    public static Operation<Scene> OpenAsync(string address, SceneMode mode = SceneMode.Additive) =>
        Operation<Scene>.Start(() => Open(address, mode), Close);

    /// <summary>With <see cref="SceneMode.Single"/> the scene takes the place of all others.</summary>
    public static Scene? Open(string address, SceneMode mode)
    {
        var scene = Open(address);
        if (scene is null || mode == SceneMode.Additive)
            return scene;
        foreach (var other in open.ToArray())
        {
            if (other != scene)
                Close(other);
        }
        return scene;
    }

    /// <summary>Opens an authored scene beside the others and makes it the active one. Null if there is none.</summary>
    public static Scene? Open(string address)
    {
        var before = Active;
        var scene = Create(address);
        Activate(scene);
        var made = Assets.MakeScene(address);
        if (made is null)
        {
            Close(scene);
            Activate(before);
            return null;
        }
        GameObject.Release(made);
        Navigation.Reset();
        Opened?.Invoke(scene);
        return scene;
    }
}
