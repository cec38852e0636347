/*
 * Each late frame, Follow first places this object at its offset from the followed one, then moves
 * the dragged one by the distance covered since lastPosition. Either side may be missing or
 * destroyed and is then skipped.
 */
namespace Toolkit;

/// <summary>Stays at a distance from one object and drags another along. Nothing turns.</summary>
public class Attacher : Component
{
    /// <summary>Dragged along.</summary>
    public Transform? attacher;

    /// <summary>Followed.</summary>
    public Transform? attaching;

    private Vector3 lastPosition;
    private Vector3 offset;

    /// <summary>
    /// Resetting lastPosition keeps earlier movement from being added to the newly attached object.
    /// </summary>
    public void Attach(Transform? attacher)
    {
        this.attacher = attacher;
        lastPosition = Transform.Position;
    }

    public void AttachTo(Transform? attaching, Vector3 offset)
    {
        this.attaching = attaching;
        if (attaching is null)
            return;
        this.offset = offset;
        Follow();
    }

    protected override void OnStarted() => lastPosition = Transform.Position;

    protected override void OnLateFrame() => Follow();

    private void Follow()
    {
        if (attaching is { GameObject.IsDestroyed: false })
            Transform.Position = attaching.Position + offset;
        if (attacher is not { GameObject.IsDestroyed: false })
            return;
        // Only the difference is added, so the dragged object keeps its own distance: going from x
        // 1 to x 3 shifts it by 2.
        attacher.Position += Transform.Position - lastPosition;
        lastPosition = Transform.Position;
    }
}
