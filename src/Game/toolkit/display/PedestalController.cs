/*
 * Turns touch input into the pose of pedestalTf. OnStarted hooks the handlers up to InputManager,
 * if there is one: a drag turns the target at once, a swipe only sets spin, which OnFrame plays
 * out and slows, and a zoom scales it. SetTarget remembers the pose that Reset restores, so a new
 * target has to come in through it. Drags and swipes do nothing until IsReady is set.
 */
using Engine.Pictures;
using Engine.Widgets;

namespace QEL;

/// <summary>A thing on display that fingers turn, spin and enlarge.</summary>
public partial class PedestalController : Component
{
    private const float SlowestSpin = 1;
    private const float SpinLeftEachFrame = 0.95f;

    public Transform? pedestalTf;

    /// <summary>Degrees a pixel.</summary>
    public float dragPower = 0.5f;

    public float swipePower = 0.5f;
    public float zoomPower = 0.5f;
    public float minScale = 0.5f;
    public float maxScale = 3;
    public bool FreezeX;
    public bool IsReady;

    private Vector3 originPosition;
    private Quaternion originRotation;
    private Vector3 originScale;
    private float spin;

    public static PedestalController? Instance { get; private set; }

    public void SetTarget(Transform tf)
    {
        pedestalTf = tf;
        (originPosition, originRotation, originScale) = (tf.LocalPosition, tf.LocalRotation, tf.LocalScale);
    }

    public void Reset() => pedestalTf?.SetLocalPose(originPosition, originRotation, originScale);

    /// <summary>A touch catches what spins.</summary>
    public void OnTouchStart() => spin = 0;

    public void OnTouchMove(Vector2 deltaPosition)
    {
        if (!IsReady || Pointers.IsOverWidget || !pedestalTf.Exists())
            return;
        if (FreezeX)
        {
            // TouchController sends the last position minus the current one: 10 pixels to the
            // right arrive as -10 and turn by -5 degrees at a dragPower of 0.5.
            Turn(deltaPosition.X * dragPower);
            return;
        }
        if (Camera.Main is not { } camera)
            return;
        var move = new Vector3(deltaPosition, 0);
        // Changes the sign of sideways turns when this object's up axis points downwards.
        var upright = Vector3.Dot(Transform.Up, Vector3.UnitY) >= 0 ? 1 : -1;
        TurnAround(Transform.Up, upright * Vector3.Dot(camera.Transform.Right, move) * dragPower);
        TurnAround(camera.Transform.Right, -Vector3.Dot(camera.Transform.Up, move) * dragPower);
    }

    public void OnSwipe(float time, Vector2 deltaPosition)
    {
        if (IsReady)
            SwipeProcess(time, deltaPosition.X);
    }

    /// <summary>
    /// Negated because a swipe's way is end minus start, the reverse of a drag's. 100 pixels in
    /// 0.25 seconds at a swipePower of 0.5 give -200 degrees a second. A time of zero gives no spin
    /// instead of a division by zero.
    /// </summary>
    public void SwipeProcess(float time, float distance) => spin = time > 0 ? -distance / time * swipePower : 0;

    public void OnZoom(float distance)
    {
        if (!pedestalTf.Exists())
            return;
        var scale = pedestalTf.LocalScale + new Vector3(zoomPower * distance);
        // X alone decides, and at a limit all three axes are set to it.
        pedestalTf.LocalScale = scale.X > maxScale ? new Vector3(maxScale) : scale.X < minScale ? new Vector3(minScale) : scale;
    }

    protected override void OnCreated()
    {
        Instance = this;
        if (pedestalTf is not null)
            SetTarget(pedestalTf);
    }

    protected override void OnStarted()
    {
        if (InputManager.Instance is not { } input)
            return;
        input.AddTouchBeginEvent(OnTouchStart);
        input.AddTouchMoveEvent(OnTouchMove);
        input.AddSwipeEvent(OnSwipe);
        input.AddZoomEvent(OnZoom);
    }

    protected override void OnFrame()
    {
        if (Math.Abs(spin) <= SlowestSpin)
            return;
        Turn(spin * Time.Delta);
        spin *= SpinLeftEachFrame;
    }

    private void Turn(float degrees) => pedestalTf?.LocalRotation *= Angles.FromEuler(Transform.Up * degrees);

    /// <summary>
    /// Multiplied from the left, so it turns about an axis of the world, whereas Turn works in the
    /// target's own frame.
    /// </summary>
    private void TurnAround(Vector3 axis, float degrees) =>
        pedestalTf!.Rotation = Quaternion.CreateFromAxisAngle(axis, float.DegreesToRadians(degrees)) * pedestalTf.Rotation;
}
