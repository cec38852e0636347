using Engine.Space;

namespace Engine;

public static partial class Scenes
{
    public static Operation<Scene> OpenAsync(string address) => Operation<Scene>.Start(() => Open(address));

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
        return scene;
    }
}
