/*
 * Moves a body by keyboard axes relative to a camera. OnFrame turns input into moveDirection and a
 * pending jump, and OnPhysicsStep spends both on the body's velocity. OnContact sets isGrounded
 * and the physics step clears it again; a jump needs it both when pressed and when carried out.
 */
using Engine.Pictures;
using Engine.Space;

namespace Torvane;

/// <summary>Walks about on the map of a server that has a window. It takes no part in the game.</summary>
public partial class ServerCharacter : Component, IContactListener
{
    public Camera controlCamera = null!;

    /// <summary>Falling or rising faster, it stands no longer.</summary>
    public float groundingDistance = 0.1f;
    public float jumpHeight = 2;
    public float gravityRate = 1;

    /// <summary>Degrees a second.</summary>
    public float angularSpeed = 120;
    public float moveSpeed = 8;

    private Body? cacheRigidbody;
    private Vector3 moveDirection;
    private bool isJumping;
    private bool isGrounded;

    public Transform CacheTransform => Transform;

    public Body CacheRigidbody => cacheRigidbody ??= GetOrAdd<Body>();

    /// <summary>
    /// The take-off speed that just reaches jumpHeight, from v² = 2gh: height 2 with gravity -9.8
    /// and rate 1 gives about 6.26. Gravity must point down, or the root is NaN.
    /// </summary>
    public float CalculateJumpVerticalSpeed() => MathF.Sqrt(jumpHeight * -2 * Physics.Gravity.Y * gravityRate);

    public void OnContact(in Contact contact)
    {
        // An upward normal means that something lies beneath; walls and ceilings don't count.
        if (!isGrounded && contact.Normal.Y > 0)
            isGrounded = true;
    }

    /// <summary>
    /// The physics step adds its own gravity scaled by gravityRate, so the body's must be off or it
    /// would count twice.
    /// </summary>
    protected override void OnCreated() => (CacheRigidbody.UsesGravity, CacheRigidbody.keepsRotation) = (false, true);

    protected override void OnFrame()
    {
        var camera = controlCamera.Transform;
        var direction = camera.Forward * InputManager.GetAxis("Vertical", false) + camera.Right * InputManager.GetAxis("Horizontal", false);
        moveDirection = (direction with { Y = 0 }).Normalized();
        // On the ground it stops at once when input ends; in the air it keeps its drift.
        if (moveDirection == Vector3.Zero && isGrounded)
            CacheRigidbody.Velocity = new Vector3(0, CacheRigidbody.Velocity.Y, 0);
        // A press is kept until a physics step uses it, since a frame may pass without one.
        isJumping = isJumping || isGrounded && InputManager.GetButtonDown("Jump");
    }

    protected override void OnPhysicsStep()
    {
        var body = CacheRigidbody;
        var velocity = body.Velocity;
        if (moveDirection != Vector3.Zero)
        {
            var most = new Vector3(moveSpeed);
            // Limits the change on each axis to moveSpeed: from -8 to 8 the change of 16 is cut to
            // 8, so a full reversal takes two steps.
            var change = Vector3.Clamp(moveDirection * moveSpeed - velocity, -most, most);
            body.Velocity += change with { Y = 0 };
            TurnTo(Angles.LookRotation(moveDirection));
        }
        if (isGrounded && isJumping)
        {
            body.Velocity = velocity with { Y = CalculateJumpVerticalSpeed() };
            isJumping = false;
        }
        // Uses the speed from the start of the step, so a jump begun above clears the flag on a
        // later step.
        if (MathF.Abs(velocity.Y) > groundingDistance)
            isGrounded = false;
        body.Velocity += new Vector3(0, Physics.Gravity.Y * gravityRate * Time.FixedDelta, 0);
    }

    private void TurnTo(Quaternion wanted)
    {
        var angle = Angles.Between(Transform.Rotation, wanted);
        // Turns by the share of the angle that one step allows: 90 degrees at 120 a second in a
        // step of 0.02 gives 2.4 / 90. The minimum prevents overshooting, and the test above
        // prevents division by zero.
        if (angle > 0)
            Transform.Rotation = Angles.Slerp(Transform.Rotation, wanted, MathF.Min(1, angularSpeed * Time.FixedDelta / angle));
    }
}
