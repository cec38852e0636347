/*
 * Colours the crosshair late in each frame by whether the controller's selected entity can take
 * damage.
 */
using Engine.Widgets;

namespace Torvane;

public partial class SetCrosshairColorWhileHitDamageable : Component
{
    public Colour notHitColor = new(0, 1, 0, 1);
    public Colour hitColor = new(1, 0, 0, 1);
    public Image[] crosshairImages = [];

    protected override void OnLateFrame()
    {
        if (BasePlayerCharacterController.Singleton is not { } controller || !controller.Exists())
            return;
        // An entity that is selected but no longer exists counts as not hit.
        var isHit = controller.SelectedGameEntity is DamageableEntity selected && selected.Exists();
        foreach (var image in crosshairImages)
            image.Colour = isHit ? hitColor : notHitColor;
    }
}
