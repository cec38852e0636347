namespace Torvane;

/// <summary>Marks whom the key for attacking is for, before it goes down.</summary>
public partial class AttackIndicator : Component
{
    public GameObject? indicatorPrefab;

    private BrevantCharacterController? controller;
    private GameObject? mark;

    protected override void OnStarted() => (controller, mark) = (Get<BrevantCharacterController>(), indicatorPrefab?.Copy(active: false));

    protected override void OnDestroyed() => mark?.Destroy();

    protected override void OnLateFrame()
    {
        if (!mark.Exists())
            return;
        // Whom he fights already has a mark of his own.
        var isMarked = controller?.Marked is { } marked
            && marked.Exists()
            && !marked.IsHideOrDead()
            && marked != controller.PlayingCharacterEntity?.GetTargetEntity();
        if (mark.ActiveSelf != isMarked)
            mark.SetActive(isMarked);
        if (isMarked)
            mark.Transform.Position = controller!.Marked!.EntityTransform.Position;
    }
}
