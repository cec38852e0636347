using Engine.Devices;

namespace Torvane;

/// <summary>Shows what a click would do before it is made: by the pointer's shape, and a ring around whoever is meant.</summary>
public class PointedIndicator : RingIndicator
{
    // Looking beside the pointer takes many rays.
    private const double LookDelay = 0.05;

    private BaseGameEntity? pointed;
    private double nextLook;

    protected override void OnDestroyed()
    {
        Mouse.Shape = PointerShape.Arrow;
        base.OnDestroyed();
    }

    protected override void OnLateFrame()
    {
        if (InputManager.IsPhone || Controller is null)
            return;
        if (Time.UnscaledNow >= nextLook)
            Look(Controller);
        Mark(pointed is BaseCharacterEntity or NpcEntity ? pointed : null);
    }

    private void Look(PlayerCharacterController controller)
    {
        nextLook = Time.UnscaledNow + LookDelay;
        var found = controller.FindPointed(out var action);
        pointed = (found as IGameEntity)?.Entity;
        Mouse.Shape = found is null ? PointerShape.Arrow
            : action == TargetActionType.Attack && pointed is BaseCharacterEntity ? PointerShape.Cross
            : PointerShape.Hand;
    }
}
