using Engine.Devices;

namespace Torvane;

/// <summary>Shows what a click would do before it is made: by the pointer's shape, and a ring around whoever is meant.</summary>
public partial class PointedIndicator : Component
{
    // Looking beside the pointer takes many rays.
    private const double LookDelay = 0.05;

    public GameObject? indicatorPrefab;

    private PlayerCharacterController? controller;
    private GameObject? mark;
    private BaseGameEntity? pointed;
    private double nextLook;

    protected override void OnStarted() => (controller, mark) = (Get<PlayerCharacterController>(), indicatorPrefab?.Copy(active: false));

    protected override void OnDestroyed()
    {
        Mouse.Shape = PointerShape.Arrow;
        mark?.Destroy();
    }

    protected override void OnLateFrame()
    {
        if (InputManager.IsPhone || controller is null)
            return;
        if (Time.UnscaledNow >= nextLook)
            Look(controller);
        // Whom he fights already has a mark of his own.
        var isMarked = pointed.Exists()
            && pointed is BaseCharacterEntity or NpcEntity
            && pointed != controller.PlayingCharacterEntity?.GetTargetEntity();
        if (!mark.Exists())
            return;
        if (mark.ActiveSelf != isMarked)
            mark.SetActive(isMarked);
        if (isMarked)
            mark.Transform.Position = pointed!.EntityTransform.Position;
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
