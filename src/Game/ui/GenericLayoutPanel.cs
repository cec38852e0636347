/*
 * Switches the crosshair on and off for callers that reach the panel through Instance, which is
 * null before creation and after destruction.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>What lies over the world while playing.</summary>
public partial class GenericLayoutPanel : Component
{
    public Image? crossHair;

    public static GenericLayoutPanel? Instance { get; protected set; }

    public virtual void SetActiveCrossHair(bool isActive)
    {
        if (crossHair.Exists() && crossHair.GameObject.ActiveSelf != isActive)
            crossHair.GameObject.SetActive(isActive);
    }

    protected override void OnCreated() => Instance = this;

    protected override void OnDestroyed()
    {
        // A newer panel may have taken the place already, and its entry must survive.
        if (Instance == this)
            Instance = null;
    }
}
