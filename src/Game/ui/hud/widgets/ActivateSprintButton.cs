/*
 * Compares the character's movement state with the last one shown, late in each frame, and changes
 * the icon only when they differ.
 */
using Engine.Pictures;
using Engine.Widgets;

namespace Torvane;

/// <summary>The button that changes how the character moves shows how he does now.</summary>
public partial class ActivateSprintButton : Component
{
    public List<ExtraMovementStateIcon> movementStateIcon = [];
    public Image? imageIcon;

    /// <summary>
    /// It starts at the enum's default, so the image keeps its first picture until another state
    /// comes.
    /// </summary>
    private ExtraMovementState currentState;

    protected override void OnLateFrame()
    {
        if (BasePlayerCharacterController.Singleton is not BrevantCharacterController controller || !controller.Exists())
            return;
        // Sprinting is read from the controller and outranks the entity's own state; without an
        // entity the state is None.
        var state = controller.IsSprinting ? ExtraMovementState.IsSprinting
            : GameInstance.PlayingCharacterEntity is { } player && player.Exists() ? player.ExtraMovementState
            : ExtraMovementState.None;
        if (state == currentState)
            return;
        // A state without an entry leaves the old picture in place.
        if (movementStateIcon.Find(entry => entry.movementState == state) is not { } found)
        {
            Log.Error($"not have icon ExtraMovementState {state}");
            return;
        }
        imageIcon?.Sprite = found.icon;
        currentState = state;
    }

    public partial class ExtraMovementStateIcon
    {
        public ExtraMovementState movementState;
        public Sprite? icon;
    }
}
