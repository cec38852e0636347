/*
 * Turns one bone of a character's model each late frame, so that the body follows the pitch of the
 * aim. OnCreated looks up the character and the bone; OnLateFrame then asks Enabling, works out
 * the next rotation with CalculatePitchRotation and writes it to the bone. PitchRotation is both
 * the result and the starting point of the next frame's smoothing, so it carries over when
 * FindBody moves on to another model.
 */
using Engine.Pictures;

namespace Torvane;

/// <summary>Bends a body up or down to where it aims.</summary>
[HookOrder(LateFrame = 20)]
public partial class CharacterPitchIK : Component
{
    public Axis axis = Axis.Z;
    public bool enableWhileStanding = true;
    public bool enableWhileCrouching = true;
    public bool enableWhileCrawling = true;
    public bool enableWhileSwiming = true;
    public HumanBone pitchBone = HumanBone.Chest;
    public Vector3 rotateOffset;
    public bool inversePitch = true;
    public float lerpDamping = 25;

    /// <summary>0: as far as it goes.</summary>
    public float maxAngle;

    private Transform? _bone;
    private BaseCharacterModel? _model;

    public enum Axis
    {
        X = 0,
        Y = 1,
        Z = 2,
    }

    public Quaternion PitchRotation { get; private set; } = Quaternion.Identity;

    public BaseCharacterEntity? CharacterEntity { get; private set; }

    /// <summary>The body; what else belongs to the character has no such bone.</summary>
    public ModelView? Animator { get; private set; }

    public bool Enabling
    {
        get
        {
            if (!IsEnabled || CharacterEntity is not { } character || !character.Exists() || character.IsDead())
                return false;
            // Being under water is asked first, so one who crouches or crawls there still goes by
            // enableWhileSwiming.
            return character.MovementState == MovementState.IsUnderWater
                ? enableWhileSwiming
                : character.ExtraMovementState switch
                {
                    ExtraMovementState.IsCrawling => enableWhileCrawling,
                    ExtraMovementState.IsCrouching => enableWhileCrouching,
                    _ => enableWhileStanding,
                };
        }
    }

    /// <summary>
    /// Takes the pitch in degrees from 0 to 360. With a maxAngle of 60, a pitch of 80 becomes 60,
    /// 200 becomes 300, and 350 stays as it is.
    /// </summary>
    public static Quaternion CalculatePitchRotation(
        float characterPitch, float deltaTime, Quaternion oldRotation, Axis axis, Vector3 rotateOffset, bool inversePitch, float lerpDamping, float maxAngle)
    {
        // Above 180 it looks the other way.
        if (maxAngle > 0)
            characterPitch = characterPitch >= 180 ? Math.Max(characterPitch, 360 - maxAngle) : Math.Min(characterPitch, maxAngle);
        var around = axis switch
        {
            Axis.X => -Vector3.UnitX,
            Axis.Y => Vector3.UnitY,
            Axis.Z => Vector3.UnitZ,
            _ => Vector3.Zero,
        };
        var wanted = Angles.FromEuler(around * (inversePitch ? -characterPitch : characterPitch)) * Angles.FromEuler(rotateOffset);
        // The share is capped at 1, so a long frame cannot overshoot: at a damping of 25 and 0.02
        // seconds it goes half of the way. Without damping it gets there at once.
        return lerpDamping > 0 ? Quaternion.Lerp(oldRotation, wanted, Math.Clamp(deltaTime * lerpDamping, 0, 1)) : wanted;
    }

    protected override void OnCreated()
    {
        CharacterEntity = GameObject.GetInParent<BaseCharacterEntity>(includeInactive: true);
        IsEnabled = CharacterEntity is not null;
        FindBody();
    }

    protected override void OnLateFrame()
    {
        if (!Enabling)
            return;
        PitchRotation = CalculatePitchRotation(
            CharacterEntity!.Pitch, Time.Delta, PitchRotation, axis, rotateOffset, inversePitch, lerpDamping, maxAngle);
        // A character changes bodies when it changes its class, or its view.
        if (!_bone.Exists() || CharacterEntity.CharacterModel != _model)
            FindBody();
        // Replaces the bone's local rotation instead of adding to it, so a bone that rests at an
        // angle needs that angle in rotateOffset.
        _bone?.LocalRotation = PitchRotation;
    }

    /// <summary>
    /// The first view that has the bone wins, inactive ones included. If none has it, _bone stays
    /// null and OnLateFrame searches again in the next frame.
    /// </summary>
    private void FindBody()
    {
        (Animator, _bone, _model) = (null, null, CharacterEntity?.CharacterModel);
        var body = _model.Exists() ? _model.GameObject : CharacterEntity?.GameObject;
        foreach (var view in body?.GetAllInChildren<ModelView>(true) ?? [])
        {
            if (view.FindBone(pitchBone.ToString()) is not { } bone)
                continue;
            (Animator, _bone) = (view, bone);
            return;
        }
    }
}
