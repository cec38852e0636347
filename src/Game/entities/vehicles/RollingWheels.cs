/*
 * Rolls an axle by the way covered since the last frame, measured along the forward direction, so
 * sliding sideways doesn't turn it and going backwards turns it back.
 */
using Engine.Pictures;

namespace Brevant;

/// <summary>Turns a model's axle as far as it comes along.</summary>
public sealed class RollingWheels : Component
{
    [Authored] private string axle = "";
    [Authored] private float radius = 0.5f;

    private Transform? bone;
    private Vector3 last;
    private float turned;

    protected override void OnStarted()
    {
        bone = Get<ModelView>()?.FindBone(axle);
        last = Transform.Position;
    }

    protected override void OnLateFrame()
    {
        var way = Vector3.Dot(Transform.Position - last, Transform.Forward);
        last = Transform.Position;
        if (way == 0 || bone is null)
            return;
        // Way divided by radius is the angle in radians: 1 metre at radius 0.5 turns it by 2.
        turned = (turned + way / radius) % MathF.Tau;
        bone.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, turned);
    }
}
