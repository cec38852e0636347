namespace Torvane;

public static class MapInfoExtensions
{
    /// <summary>Whether there is a scene to go to.</summary>
    public static bool IsSceneSet(this BaseMapInfo? mapInfo) => mapInfo.Exists() && !string.IsNullOrEmpty(mapInfo.SceneName);

    public static string GetSceneName(this BaseMapInfo mapInfo) => mapInfo.SceneName;
}
