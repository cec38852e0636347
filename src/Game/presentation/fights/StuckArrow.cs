namespace Torvane;

/// <summary>An arrow that stays in a body, a tree or the ground for a while. Its point is at its object's place.</summary>
[HookOrder(LateFrame = 40)]
public partial class StuckArrow : GameEffect
{
    private const float FarthestBeside = 0.1f; // colliders are wider than bodies

    private Transform? _bone;
    private Vector3 _place;
    private Quaternion _turn;

    /// <summary>It moves with whichever part of the body it flew at.</summary>
    public void StickIn(GameEntityModel model, Vector3 way)
    {
        if (model is not PlayableCharacterModel { Animator: { } body })
            return;
        var nearest = float.PositiveInfinity;
        var tip = Transform.Position;
        foreach (var bone in body.Bones)
        {
            var towards = bone.Position - Transform.Position;
            var beside = towards - way * Vector3.Dot(towards, way);
            if (beside.Length() >= nearest)
                continue;
            nearest = beside.Length();
            _bone = bone;
            tip = bone.Position - beside.Normalized() * MathF.Min(nearest, FarthestBeside);
        }
        if (_bone is null)
            return;
        _place = _bone.ToLocal(tip);
        _turn = Quaternion.Conjugate(_bone.Rotation) * Transform.Rotation;
        Transform.Position = tip;
    }

    protected override void OnPushBack()
    {
        _bone = null;
        base.OnPushBack();
    }

    protected override void OnLateFrame()
    {
        if (_bone is null)
            return;
        if (_bone.GameObject.Exists())
            Transform.SetPose(_bone.ToWorld(_place), _bone.Rotation * _turn);
        else
            PushBack();
    }
}
