namespace Torvane;

public static class MapInfoExtensions
{
    /// <summary>Whether the map's scene is the open one.</summary>
    public static bool IsSceneSet(this BaseMapInfo? mapInfo) => mapInfo.Exists() && mapInfo.SceneName == Scenes.Active.Name;

    public static string GetSceneName(this BaseMapInfo mapInfo) => mapInfo.SceneName;
}
