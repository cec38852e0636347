using Engine.Space;

namespace Brevant;

/// <summary>A button in the world that is gone while a panel is open: it would hang before the face of whoever works there.</summary>
public sealed class AwayFromPanels : Component
{
    [Authored] private GameObject plate = null!;
    [Authored] private SphereCollider touched = null!;

    protected override void OnLateFrame()
    {
        var isThere = PanelAccess.IsNoneOpen;
        plate.SetActive(isThere);
        touched.IsEnabled = isThere;
        touched.Centre = plate.Transform.LocalPosition;
    }
}
