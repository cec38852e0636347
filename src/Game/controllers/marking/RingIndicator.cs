/*
 * Keeps one hidden copy of the prefab, which a subclass shows and moves by passing Mark whom it
 * means; null hides it. The place is set only in Mark, so it has to be called again as he moves.
 * Without a prefab nothing happens.
 */
namespace Torvane;

/// <summary>Puts a ring around somebody whom the player's next deed is for.</summary>
public abstract class RingIndicator : Component
{
    public GameObject? indicatorPrefab;

    private readonly RingOwner owner = new();
    private PlayerCharacterController? controller;
    private GameObject? mark;

    protected PlayerCharacterController? Controller => controller;

    protected override void OnStarted() => (controller, mark) = (Get<PlayerCharacterController>(), indicatorPrefab?.Copy(active: false));

    protected override void OnDisabled() => mark?.SetActive(false);

    protected override void OnDestroyed() => mark?.Destroy();

    // Whom he fights already has a mark of his own.
    protected void Mark(BaseGameEntity? meant)
    {
        if (!mark.Exists())
            return;
        var isShown = meant.Exists()
            && (meant != controller?.PlayingCharacterEntity?.GetTargetEntity() || controller.IsOnlyMarked(meant))
            && owner.IsSeen(meant);
        if (mark.ActiveSelf != isShown)
            mark.SetActive(isShown);
        if (!isShown)
            return;
        mark.Transform.Position = meant!.EntityTransform.Position;
        // Comes after the move, since fading is reckoned from the distance between camera and
        // ring.
        RingOwner.Fade(mark);
    }
}
