/*
 * Names the scenes and maps a name to its app state by exact, case-sensitive match; whatever isn't
 * one of the two maps, the start-up scenes included, gives Home.
 */
namespace Torvane;

/// <summary>The program's scenes.</summary>
public static class SceneName
{
    public const string Initialize = "Initialize";
    public const string InitialGame = "BrevantInit";
    public const string Home = "BrevantHome";
    public const string Map00 = "Map00_Zerezo_Country_Side";
    public const string Map01 = "Map01_New_Dawn";

    public static AppState GetAppStateFromSceneName(string sceneName) => sceneName switch
    {
        Map00 => AppState.Map00,
        Map01 => AppState.Map01,
        _ => AppState.Home,
    };
}
