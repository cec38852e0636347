namespace Torvane;

/// <summary>A scene by the name that opens it.</summary>
public struct SceneReference(string sceneName)
{
    public string sceneName = sceneName;

    public string SceneName { readonly get => sceneName; set => sceneName = value; }

    public readonly bool IsSet() => !string.IsNullOrEmpty(sceneName);

    public static implicit operator string(SceneReference reference) => reference.sceneName;
}
