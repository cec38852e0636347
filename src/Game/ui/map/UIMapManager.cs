/*
 * Writes the current map's title into its own object's text once, when created.
 */
namespace Torvane;

public partial class UIMapManager : Component
{
    private TextWrapper? mapName;

    protected override void OnCreated()
    {
        mapName = Get<TextWrapper>();
        if (BaseGameNetworkManager.CurrentMapInfo is { } map)
            mapName?.text = map.Title;
    }
}
