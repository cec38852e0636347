using Engine.Space;
using Torvane;

namespace Brevant;

/// <summary>
/// A button in the world that is gone while a panel is open: it would hang before the face of whoever works there. Nor is it seen while
/// a key does the same, which has its own hint.
/// </summary>
public sealed class AwayFromPanels : Component
{
    [Authored] private GameObject plate = null!;
    [Authored] private SphereCollider touched = null!;
    [Authored] private bool hasKey = true;

    private BuildingEntity? station;

    protected override void OnCreated() => station = GetInParent<BuildingEntity>();

    protected override void OnLateFrame()
    {
        var isThere = PanelAccess.IsNoneOpen && !(hasKey && station is not null && BuildingHint.Named == station);
        plate.SetActive(isThere);
        touched.IsEnabled = isThere;
        touched.Centre = plate.Transform.LocalPosition;
    }
}
