using Engine.Pictures;
using Engine.Space;

namespace Torvane;

/// <summary>Leans a body with the slope it stands on. Beasts on four legs need it.</summary>
[HookOrder(LateFrame = 20)]
public partial class CharacterAlignOnGround : Component
{
    public Transform? rootBoneTransform;
    public Vector3 rootBoneRotation;
    public float alignOnGroundDistance = 1;
    public int alignOnGroundLayerMask = Physics.AllLayers;
    public float alignSpeed = 20;

    /// <summary>If one is named, nothing is done while nobody sees it.</summary>
    public View? seen;

    private Quaternion _aligningQuaternion = Quaternion.Identity;

    public Transform CacheTransform => Transform;

    protected override void OnLateFrame()
    {
        if (rootBoneTransform is null || seen is { IsSeen: false })
            return;
        var isGround = Physics.Raycast(
            Transform.Position, -Vector3.UnitY, alignOnGroundDistance, out var hit, alignOnGroundLayerMask, Triggers.Ignore);
        var tilt = isGround ? Angles.FromTo(Vector3.UnitY, hit.Normal) : Quaternion.Identity;
        _aligningQuaternion = Angles.Slerp(_aligningQuaternion, tilt, Math.Clamp(Time.Delta * alignSpeed, 0, 1));
        rootBoneTransform.Rotation =
            _aligningQuaternion * Angles.FromEuler(0, Transform.Euler.Y, 0) * Angles.FromEuler(rootBoneRotation);
    }
}
