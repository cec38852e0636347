/*
 * Parents the camera to the target once, at creation or through Init, so the hierarchy carries it
 * along without any work per frame.
 */
using Engine.Pictures;

namespace Brevant;

/// <summary>Hangs its camera on a target once.</summary>
public partial class FollowCamera : Component
{
    public Transform? target;
    public Vector3 offsetPosition;
    public Vector3 offsetFocus;
    public bool LeaveScriptAvailiable;
    public Camera camera = null!;

    public Vector3 OffsetPosition => offsetPosition;

    public Vector3 OffsetFocus => offsetFocus;

    public void Init(Transform target)
    {
        this.target = target;
        StickToTarget();
    }

    public void StickToTarget()
    {
        // Without a target the component stays, so Init can still supply one.
        if (!target.Exists())
            return;
        camera.Transform.SetParent(target, keepWorld: false);
        camera.Transform.LocalPosition = offsetPosition;
        // Needs the position set just before; offsetFocus counts along world axes, while
        // offsetPosition turns with the target.
        camera.Transform.Rotation = Angles.LookRotation(target.Position + offsetFocus - camera.Transform.Position);
        if (!LeaveScriptAvailiable)
            Remove();
    }

    protected override void OnCreated()
    {
        camera = Get<Camera>()!;
        StickToTarget();
    }
}
