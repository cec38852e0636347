/*
 * Looks through the content for what the program will ask for by name, and yields a sentence for
 * each thing that is missing or unreachable. Nothing is checked until the caller enumerates, and a
 * finding doesn't stop the checks after it. The order matters: the walk over the groups fills the
 * set that the folder and scene checks read.
 */
namespace Torvane;

/// <summary>What the program asks for by name on its way into a map must be there, and belong to a group.</summary>
internal sealed class StartCheck : IContentCheck
{
    private static readonly string[] addresses =
    [
        SceneName.Initialize, SceneName.InitialGame, SceneName.Home, SceneName.Map00, SceneName.Map01, "AssetsLoadGroups", "GameLocalize",
        "MMOClientInstance", "CanvasLoading_MMO_Brevant", "Popups/CanvasGlobalPopup.prefab", "UI/MainCanvas", "UI/DownloadPathPopup",
        "Popups/LoadingPopup.prefab", "Popups/LoadingScenePopup.prefab", "Popups/MessagePopup.prefab",
    ];

    public IEnumerable<string> CheckAll()
    {
        foreach (var missing in addresses.Where(address => !Assets.Has(address)))
            yield return $"there must be an asset '{missing}'";
        var grouped = new HashSet<string>();
        foreach (var group in Initialize.Groups)
        {
            var found = Assets.Find(group);
            if (found.Count == 0)
                yield return $"nothing belongs to the group '{group}'";
            grouped.UnionWith(found);
        }
        // If the asset can't be loaded there is nothing to compare; its absence is already
        // reported by the first loop.
        foreach (var entry in Assets.Load<AssetsLoadGroups>("AssetsLoadGroups")?.Data.SelectMany(entry => entry.Groups) ?? [])
        {
            if (!Initialize.Groups.Contains(entry))
                yield return $"'AssetsLoadGroups' names a group '{entry}' that the program doesn't know";
        }
        foreach (var folder in (string[])["data", "entities", "models", "controllers", "screens", "ui", "texts", "settings", "places"])
        {
            // An asset in one of these folders passes if at least one known group holds it,
            // whichever that is.
            foreach (var lost in Assets.Find(folder).Where(address => !grouped.Contains(address)))
                yield return $"'{lost}' belongs to no group, so nobody can ask for it by its path";
        }
        // A map that doesn't load or names no scene is passed over here.
        foreach (var map in Assets.Find("maps").Select(address => Assets.Load<BaseMapInfo>(address)))
        {
            if (map is { SceneName: { } scene } && !grouped.Contains(scene))
                yield return $"the scene '{scene}' belongs to no group, so nobody can enter '{map.Id}'";
        }
    }
}
