using Engine.Pictures;

namespace Brevant;

/// <summary>Turns something that stands in the world to whoever looks at it. It is as large on the screen from near as from afar.</summary>
[HookOrder(LateFrame = 60)]
public sealed class FacesCamera : Component
{
    private const float Nearest = 0.1f;

    // Letters are made anew for each size, so there are few between whole and nothing.
    private const float Sizes = 12;
    private const float Tolerance = 0.6f; // who stands where one ends doesn't flicker

    /// <summary>Metres at which it has its own size.</summary>
    [Authored] private float near = 7;

    /// <summary>Metres from which on it shrinks as all things do.</summary>
    [Authored] private float far = float.MaxValue;

    /// <summary>0 to 1: how much less than they. A name far away is smaller than the one beside it that is near, but still read.</summary>
    [Authored] private float steadiness;

    private Vector3 scale;
    private float size = Sizes;

    protected override void OnCreated()
    {
        scale = Transform.LocalScale;
        if (GetInChildren<NameInWorld>(includeInactive: true) is null && GetInChildren<BubbleInWorld>(includeInactive: true) is null)
            GetOrAdd<SignInWorld>();
    }

    // What appears late in a frame is drawn before its first turn, and from behind letters are mirrored.
    protected override void OnEnabled() => Turn();

    protected override void OnLateFrame() => Turn();

    private void Turn()
    {
        if (Camera.Main is not { } camera)
            return;
        var distance = Vector3.Dot(Transform.Position - camera.Transform.Position, camera.Transform.Forward);
        Transform.Rotation = camera.Transform.Rotation;
        var shown = Math.Clamp(distance, Nearest, far);
        if (steadiness > 0 && distance > far)
        {
            var wanted = (shown + (distance - far) * steadiness) / distance * Sizes;
            if (Math.Abs(wanted - size) > Tolerance)
                size = MathF.Round(wanted);
            shown = size / Sizes * distance;
        }
        Transform.LocalScale = scale * (shown / near);
    }
}
