using Engine.Widgets;

namespace Torvane;

/// <summary>A second picture of the map, of how dangerous it is where. Few maps have one.</summary>
public partial class LevelZoneMinimap : Component
{
    public Toggle? levelZoneToggle;
    public Image? imageLevelZoneMinimap;

    private BaseMapInfo? _currentMapInfo;

    protected override void OnCreated()
    {
        if (levelZoneToggle is null || imageLevelZoneMinimap is null)
            Remove();
    }

    protected override void OnFrame()
    {
        if (BaseGameNetworkManager.CurrentMapInfo is not { } map || map == _currentMapInfo)
            return;
        _currentMapInfo = map;
        if (map.LevelZoneSprite is not null)
            imageLevelZoneMinimap!.Sprite = map.LevelZoneSprite;
        levelZoneToggle!.GameObject.SetActive(map.LevelZoneSprite is not null);
    }
}
