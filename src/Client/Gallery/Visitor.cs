/*
 * Lets the user walk, jump and swim through a scene as a villager. Enter places the body and adds
 * the component; OnCreated then gives it a mover and a camera that follows a child object. Each
 * frame turns input into a horizontal way relative to that camera, updates the vertical speed in
 * rise, moves the body and picks an animation from the outcome. The clip of the gait supplies the
 * walking speed as well as the movement of the limbs.
 */
using System.Numerics;
using Engine;
using Engine.Devices;
using Engine.Pictures;
using Engine.Space;
using Torvane;

namespace Client;

/// <summary>Somebody who walks through a scene that has a place for visitors; a stand-in for the game's characters.</summary>
internal sealed class Visitor : Component
{
    private const int WaterLayer = 4;
    private const float Gravity = 20;
    private const float JumpSpeed = 7;

    /// <summary>
    /// Only whether there is water matters, not how much of it, so room for one hit is enough.
    /// </summary>
    private readonly Collider[] waters = new Collider[1];
    private readonly Dictionary<string, AnimationClip> clips = [];
    private Mover mover = null!;
    private ClipPlayer player = null!;
    private FollowCameraControls view = null!;
    private float rise;
    private float landing;
    private bool wasGrounded = true;

    /// <summary>Puts one where the scene's object "Visitor" stands, if it has one.</summary>
    public static void Enter()
    {
        if (Scenes.Active.Objects.FirstOrDefault(item => item.Name == "Visitor") is not { } place)
            return;
        Assets.Instantiate("Settings/Input");
        var body = Assets.Instantiate("Samples/Villager")!;
        body.Transform.SetPose(place.Transform.Position, place.Transform.Rotation);
        // This has to happen before the component is added, since OnCreated brings a camera of its
        // own that must stay on.
        foreach (var camera in Camera.All.ToArray())
            camera.GameObject.SetActive(false);
        body.Add<Visitor>();
    }

    protected override void OnCreated()
    {
        mover = Add<Mover>();
        (mover.Centre, mover.Radius, mover.Height) = (new Vector3(0, 0.9f, 0), 0.3f, 1.8f);
        GameObject.SetLayerInChildren(17);
        player = Get<ClipPlayer>()!;
        var focus = new GameObject("Focus", GameObject);
        var camera = Assets.Instantiate("Settings/GameplayCamera")!;
        view = camera.Get<FollowCameraControls>()!;
        view.target = focus.Transform;
        view.startYRotation = Transform.Euler.Y;
    }

    protected override void OnStarted() => mover.Move(new Vector3(0, -3, 0));

    protected override void OnFrame()
    {
        // The mouse looks around while it is caught; Escape lets it go.
        if (Mouse.WentDown(MouseButton.Left))
            Mouse.IsLocked = true;
        if (Keyboard.WentDown(Key.Escape))
            Mouse.IsLocked = false;
        view.updateRotation = Mouse.IsLocked || Gamepads.First.IsPresent;
        view.updateZoom = true;

        // The probe sits 1.1 above the body's position, so shallower water is still walked
        // through.
        var isSwimming = Physics.OverlapSphere(Transform.Position + new Vector3(0, 1.1f, 0), 0.05f, waters, 1 << WaterLayer) > 0;
        var way = new Vector3(InputManager.GetAxis("Horizontal", false), 0, InputManager.GetAxis("Vertical", false));
        way = Vector3.Transform(way, Angles.FromEuler(0, view.yRotation, 0));
        // Two full axes give a length of 1.41, which is cut to 1 so that diagonals aren't faster.
        // A stick tilted halfway keeps its 0.5 and moves at half speed.
        if (way.Length() > 1)
            way = way.Normalized();
        var gait = FindGait(isSwimming);
        if (way.Length() > 0.05f)
            Transform.Rotation = Angles.Slerp(Transform.Rotation, Angles.LookRotation(way), Time.Delta * 12);

        // In water a fast fall is cut to -1.5 at once, then rise grows by 4 a second up to 0.35,
        // or to 2 while Jump is held. On the ground a steady -2 keeps pressing the body down.
        // Testing rise <= 0 there protects a jump that has just begun while the mover still counts
        // as grounded. A jump at 7 against a gravity of 20 peaks after 0.35 seconds, about 1.2 up.
        if (isSwimming)
            rise = Math.Clamp(rise + Time.Delta * 4, -1.5f, InputManager.GetButton("Jump") ? 2 : 0.35f);
        else if (mover.IsGrounded && rise <= 0)
            rise = InputManager.GetButtonDown("Jump") ? JumpSpeed : -2;
        else
            rise -= Gravity * Time.Delta;
        mover.Move((way * gait.Speed + Vector3.UnitY * rise) * Time.Delta);
        Animate(gait, way.Length(), isSwimming);
    }

    private AnimationClip FindGait(bool isSwimming) =>
        Clip(isSwimming ? "Swim"
            : InputManager.GetButton("Crouch") ? "CrouchWalk"
            : InputManager.GetButton("Walk") ? "Walk"
            : InputManager.GetButton("Sprint") ? "Sprint"
            : "Run");

    /// <summary>
    /// Runs after the move, so that the mover's grounded state is that of this frame. Swimming
    /// counts as grounded, which keeps the jump and fall clips out of the water.
    /// </summary>
    private void Animate(AnimationClip gait, float pace, bool isSwimming)
    {
        var isGrounded = mover.IsGrounded || isSwimming;
        // Landing only plays for somebody who comes down standing still; its clip's length is the
        // time left before idling resumes.
        if (isGrounded && !wasGrounded && !isSwimming && pace < 0.05f)
            landing = Clip("Land").Length;
        wasGrounded = isGrounded;
        landing -= Time.Delta;
        var isMoving = pace > 0.05f;
        // Steps slow down with the pace, but not below 0.4 of the clip's speed.
        player.Speed = isMoving && isGrounded ? Math.Max(pace, 0.4f) : 1;
        if (!isGrounded)
            player.Play(Clip(rise > 0 ? "Jump" : "Fall"), 0.12f);
        else if (isMoving)
            player.Play(gait);
        else if (landing > 0)
            player.Play(Clip("Land"), 0.05f);
        else
            player.Play(Clip(isSwimming ? "SwimIdle" : gait.Name == "CrouchWalk" ? "CrouchIdle" : "Idle"), 0.2f);
    }

    private AnimationClip Clip(string name)
    {
        if (!clips.TryGetValue(name, out var clip))
            clips[name] = clip = Assets.Load<AnimationClip>("Animations/Person/" + name)!;
        return clip;
    }
}
