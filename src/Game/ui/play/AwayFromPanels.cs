using Engine.Devices;
using Engine.Pictures;
using Engine.Space;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// A button in the world that is gone while a panel is open: it would hang before the face of whoever works there. Nor is it seen while
/// a key does the same, which has its own hint, nor without what it belongs to: it would seem to mean the ground behind.
/// </summary>
public sealed class AwayFromPanels : Component
{
    private const float Foot = 80; // of the picture, where the hotkeys are

    [Authored] private GameObject plate = null!;
    [Authored] private SphereCollider touched = null!;
    [Authored] private bool hasKey = true;

    private BuildingEntity? station;

    protected override void OnCreated() => station = GetInParent<BuildingEntity>();

    protected override void OnLateFrame()
    {
        var isThere = PanelAccess.IsNoneOpen && !(hasKey && station is not null && BuildingHint.Named == station) && IsFootSeen();
        plate.SetActive(isThere);
        touched.IsEnabled = isThere;
        touched.Centre = plate.Transform.LocalPosition;
    }

    private bool IsFootSeen()
    {
        if (station is null || Camera.Main is not { } camera)
            return true;
        var at = camera.WorldToScreen(station.Transform.Position);
        return at.Z > 0 && at.X > 0 && at.X < Screen.Width && at.Y > Foot * Canvas.ScreenScale;
    }
}
