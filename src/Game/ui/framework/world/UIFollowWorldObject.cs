/*
 * Feeds the position of a moving Transform to the UIFollowWorldPosition on the same object, which
 * does the projecting and gliding. Setting TargetObject passes the point on at once, and OnFrame
 * refreshes it from then on.
 */
namespace Torvane;

/// <summary>Keeps its element over something that moves in the world.</summary>
[HookOrder(Frame = -1)]
public partial class UIFollowWorldObject : Component
{
    public Transform? targetObject;

    public UIFollowWorldPosition CachePositionFollower { get; private set; } = null!;

    public Transform? TargetObject
    {
        get => targetObject;
        set
        {
            targetObject = value;
            if (value is not null)
                (CachePositionFollower ??= GetOrAdd<UIFollowWorldPosition>()).SetTargetPosition(value.Position);
        }
    }

    protected override void OnEnabled() => CachePositionFollower ??= GetOrAdd<UIFollowWorldPosition>();

    protected override void OnFrame()
    {
        // Once the target is gone the last point stays, so the element rests where it was.
        if (targetObject is not null && targetObject.GameObject.Exists())
            CachePositionFollower.targetPosition = targetObject.Position;
    }
}
