/*
 * Casts an endless ray from the camera through the mouse position; only layers in layerMask can be
 * hit, and a miss gives null.
 */
using Engine.Devices;
using Engine.Space;

namespace QEL;

public abstract class InteractivePointer3DController : BaseInteractivePointerController
{
    protected override InterestObject? RaycastProcess()
    {
        camera.ScreenToRay(Mouse.Position, out var origin, out var direction);
        return Physics.Raycast(origin, direction, float.PositiveInfinity, out var hit, layerMask)
            ? new InterestObject(hit.GameObject, hit.Point)
            : null;
    }
}
