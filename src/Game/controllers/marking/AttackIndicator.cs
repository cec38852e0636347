namespace Torvane;

/// <summary>Marks whom the key for attacking is for, before it goes down.</summary>
public partial class AttackIndicator : Component
{
    public GameObject? indicatorPrefab;

    private PlayerCharacterController? controller;
    private GameObject? mark;

    protected override void OnStarted() => (controller, mark) = (Get<PlayerCharacterController>(), indicatorPrefab?.Copy(active: false));

    protected override void OnDestroyed() => mark?.Destroy();

    protected override void OnLateFrame()
    {
        if (!mark.Exists())
            return;
        // Whom he fights already has a mark of his own.
        var marked = controller?.Marked;
        var isShown = marked is not null && marked != controller!.PlayingCharacterEntity?.GetTargetEntity();
        if (mark.ActiveSelf != isShown)
            mark.SetActive(isShown);
        if (isShown)
            mark.Transform.Position = marked!.EntityTransform.Position;
    }
}
