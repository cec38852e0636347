using Engine.Pictures;

namespace Torvane;

// A blow jerks it away from where it came, whatever it is doing, and whoever dies of one falls that way.
public partial class PlayableCharacterModel
{
    private const float GivesWayFor = 0.25f;
    private const float JerkFor = 0.035f;
    private const float FallsFor = 0.4f;
    private const float FallsFarther = 3.5f; // than a blow pushes
    private const float LargestTurn = 0.9f; // or he would spin around
    private const float FromAhead = 0.35f;

    /// <summary>Metres that a blow pushes it for a moment.</summary>
    public float recoil;

    /// <summary>Degrees that its body bends away from a blow.</summary>
    public float bending;

    /// <summary>In its own space, where its body lies when it has died.</summary>
    public Vector3 fallsTo = -Vector3.UnitZ;

    /// <summary>Seen and heard where it hits the ground.</summary>
    public GameEffect? fallEffect;

    private Vector3 _blowWay;
    private float _blowStrength;
    private float _givesWayFor = GivesWayFor;
    private float _sinceBlow = float.PositiveInfinity;
    private float _fallen;
    private float _twist = 1;
    private Transform? _chest;
    private Transform? _neck;
    private Transform? _head;

    /// <param name="way">Level, a metre long.</param>
    /// <param name="strength">1 for a plain blow.</param>
    public void GiveWay(Vector3 way, float strength)
    {
        (_blowWay, _blowStrength, _sinceBlow) = (way, strength, 0);
        _givesWayFor = GivesWayFor * MathF.Sqrt(strength);
        var aside = Vector3.Dot(Transform.Right, way);
        _twist = MathF.Abs(aside) > FromAhead ? MathF.Sign(aside) : -_twist;
        (_chest, _neck, _head) = (animator?.FindBone("Chest"), animator?.FindBone("Neck"), animator?.FindBone("Head"));
    }

    // The jerk itself isn't held up, or there would be nothing to see while both stand still.
    private void TakeBlow(float passed, float shown)
    {
        if (float.IsPositiveInfinity(_sinceBlow))
            return;
        _sinceBlow += _sinceBlow < JerkFor ? passed : shown;
        if (IsDead)
        {
            if (_fallen == 0)
                FindPlaceToLie();
            if (_fallen < 1 && (_fallen = MathF.Min(1, _fallen + shown / FallsFor)) == 1 && MainLoop.HasWindow && fallEffect.Exists())
                PoolSystem.GetInstance(fallEffect, (_chest ?? Transform).Position, Quaternion.Identity);
        }
        else if (_sinceBlow >= _givesWayFor)
            (_sinceBlow, _fallen) = (float.PositiveInfinity, 0);
    }

    // Clips have just set the bones anew.
    private void BendFromBlow()
    {
        if (float.IsPositiveInfinity(_sinceBlow))
            return;
        var back = Math.Clamp((_givesWayFor - _sinceBlow) / (_givesWayFor - JerkFor), 0, 1);
        var share = _blowStrength * MathF.Min(_sinceBlow / JerkFor, back * back * (3 - 2 * back));
        var fall = 1 - (1 - _fallen) * (1 - _fallen);
        MoveBody(animator!.Bones[0], _blowWay * (recoil * MathF.Max(share, fall * FallsFarther)), fall);
        if (share <= 0)
            return;
        var bend = Quaternion.CreateFromAxisAngle(Vector3.Cross(Vector3.UnitY, _blowWay), float.DegreesToRadians(bending * share));
        var twist = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(bending * share * _twist));
        Turn(_chest, bend);
        Turn(_neck, twist);
        Turn(_head, twist * bend);
    }

    private void MoveBody(Transform root, Vector3 push, float fall)
    {
        if (fall > 0)
        {
            var tilt = Quaternion.Slerp(Quaternion.Identity, _fallTilt, fall);
            var around = tilt * Quaternion.CreateFromAxisAngle(Vector3.UnitY, _fallTurn * fall);
            root.SetPose(Transform.Position + Vector3.Transform(root.Position - Transform.Position, around), around * root.Rotation);
            push = Vector3.Transform(push + _fallAside * fall, tilt) + Vector3.UnitY * (_fallLift * fall);
        }
        root.Position += push;
    }

    private static void Turn(Transform? bone, Quaternion turn)
    {
        if (bone.Exists())
            bone.Rotation = turn * bone.Rotation;
    }
}
