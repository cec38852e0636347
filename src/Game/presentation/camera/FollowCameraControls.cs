/*
 * Turns the player's input into the angles and the distance from which the base class places the
 * camera in the late frame. OnStarted sets the starting or saved view; then OnFrame takes the
 * frame's time, stores the view if asked, and runs Turn and Zoom. Both gather input in velocities,
 * add these to the view, limit it, and then clear the velocities or let them fade. Recoil only
 * sets up a kick, which the following calls of Turn play out.
 */
using Engine.Storage;

namespace Torvane;

/// <summary>The camera that the player steers: turning, zooming and recoil, and help with aiming.</summary>
public partial class FollowCameraControls : FollowCamera
{
    private const float RecoilEnd = 0.01f;

    public string xRotationAxisName = "Mouse Y";
    public string yRotationAxisName = "Mouse X";
    public string zoomAxisName = "Mouse ScrollWheel";
    public bool updateRotation = true;
    public bool updateRotationX;
    public bool updateRotationY;
    public bool updateZoom = true;

    public bool limitXRotation;
    public float minXRotation;
    public float maxXRotation;
    public bool smoothRotateX;
    public float rotateXDeacceleration = 10;

    public bool limitYRotation;
    public float minYRotation;
    public float maxYRotation;
    public bool smoothRotateY;
    public float rotateYDeacceleration = 10;

    public float startXRotation;
    public float startYRotation;
    public float rotationSpeed = 5;
    public float aimSensitive = 1;
    public float rotationSpeedScale = 1;

    public bool limitZoomDistance;
    public float minZoomDistance;
    public float maxZoomDistance;
    public bool smoothZoom;
    public float zoomDeacceleration = 10;
    public float startZoomDistance;
    public float zoomSpeed = 0.05f;
    public float zoomSpeedScale = 1;

    public float recoilSmoothing = 15;
    public bool isSaveCamera;
    public string savePrefsPrefix = "GAMEPLAY";

    protected float deltaTime;

    /// <summary>
    /// Until the first call of Recoil both hold zeros, and a Push of zero leaves the angles alone.
    /// </summary>
    private Recoiling recoilPitch;
    private Recoiling recoilYaw;

    /// <summary>
    /// Degrees per frame, not per second. Turn subtracts it from xRotation, whereas
    /// YRotationVelocity is added to yRotation.
    /// </summary>
    public float XRotationVelocity { get; set; }

    public float YRotationVelocity { get; set; }

    public float ZoomVelocity { get; set; }

    /// <summary>
    /// Kick and way back start equal, so that the view returns about as far as it was thrown. A new
    /// call replaces whatever is left of the last one, its way back included.
    /// </summary>
    public void Recoil(float x, float y) => (recoilPitch, recoilYaw) = (new Recoiling(x, x), new Recoiling(y, y));

    public void SetRotationSpeed(float value) => rotationSpeed = value;

    public void SetAimSensitive(float value) => aimSensitive = value;

    public static float ClampAngleBetweenMinAndMax(float angle, float min, float max)
    {
        // Takes off one full turn at most, then clamps: 365 becomes 5 within -360 to 360, while
        // -800 becomes -440 and ends at -360. Math.Clamp throws if min is greater than max.
        if (angle < -360)
            angle += 360;
        if (angle > 360)
            angle -= 360;
        return Math.Clamp(angle, min, max);
    }

    protected override void OnStarted()
    {
        (xRotation, yRotation, zoomDistance) = (startXRotation, startYRotation, startZoomDistance);
        if (!isSaveCamera)
            return;
        // The starting values set above serve as defaults where nothing has been saved yet.
        xRotation = Preferences.GetFloat(savePrefsPrefix + "_XRotation", xRotation);
        yRotation = Preferences.GetFloat(savePrefsPrefix + "_YRotation", yRotation);
        zoomDistance = Preferences.GetFloat(savePrefsPrefix + "_ZoomDistance", zoomDistance);
    }

    protected override void OnFrame()
    {
        // Taken first, since Turn and Zoom use it now and the aim assist uses it again in the late
        // frame.
        deltaTime = Time.Delta;
        if (isSaveCamera)
        {
            // Stored before turning, so it is the view that the last frame ended with, including
            // what the aim assist turned.
            Preferences.SetFloat(savePrefsPrefix + "_XRotation", xRotation);
            Preferences.SetFloat(savePrefsPrefix + "_YRotation", yRotation);
            Preferences.SetFloat(savePrefsPrefix + "_ZoomDistance", zoomDistance);
        }
        Turn();
        Zoom();
    }

    private void Turn()
    {
        // In the shoulder view these axes add to the ordinary ones below and do not replace them.
        if (isShoulderViewEnabled)
        {
            XRotationVelocity += InputManager.GetAxis("HotkeyAxisY_Attack", false) * aimSensitive * rotationSpeedScale;
            YRotationVelocity += InputManager.GetAxis("HotkeyAxisX_Attack", false) * aimSensitive * rotationSpeedScale;
        }
        if (updateRotation || updateRotationX)
            XRotationVelocity += InputManager.GetAxis(xRotationAxisName, false) * rotationSpeed * rotationSpeedScale;
        if (updateRotation || updateRotationY)
            YRotationVelocity += InputManager.GetAxis(yRotationAxisName, false) * rotationSpeed * rotationSpeedScale;

        // A kick goes up and to the side.
        xRotation -= XRotationVelocity + recoilPitch.Push;
        xRotation = ClampAngleBetweenMinAndMax(xRotation, limitXRotation ? minXRotation : -360, limitXRotation ? maxXRotation : 360);
        yRotation += YRotationVelocity + recoilYaw.Push;
        yRotation = ClampAngleBetweenMinAndMax(yRotation, limitYRotation ? minYRotation : -360, limitYRotation ? maxYRotation : 360);

        // Without smoothing only this frame's input counts. With it, a velocity of 5 at 0.02 s and
        // a rate of 10 loses a fifth and goes on with 4.
        XRotationVelocity = smoothRotateX ? Angles.Lerp(XRotationVelocity, 0, deltaTime * rotateXDeacceleration) : 0;
        YRotationVelocity = smoothRotateY ? Angles.Lerp(YRotationVelocity, 0, deltaTime * rotateYDeacceleration) : 0;
        recoilPitch.Decay(deltaTime * recoilSmoothing);
        recoilYaw.Decay(deltaTime * recoilSmoothing);
    }

    private void Zoom()
    {
        if (updateZoom)
            ZoomVelocity += InputManager.GetAxis(zoomAxisName, false) * zoomSpeed * zoomSpeedScale;
        zoomDistance += ZoomVelocity;
        // The velocity is dropped at a limit, or a smoothed zoom would keep pushing against it and
        // delay the way back.
        if (limitZoomDistance && zoomDistance < minZoomDistance)
            (zoomDistance, ZoomVelocity) = (minZoomDistance, 0);
        if (limitZoomDistance && zoomDistance > maxZoomDistance)
            (zoomDistance, ZoomVelocity) = (maxZoomDistance, 0);
        // The clamp keeps a long frame from reversing the zoom: 0.2 s at a rate of 10 gives 2, cut
        // to 1, which just stops it.
        ZoomVelocity = smoothZoom ? ZoomVelocity * (1 - Math.Clamp(deltaTime * zoomDeacceleration, 0, 1)) : 0;
    }

    /// <summary>First the kick, getting weaker, then the way back by the same steps.</summary>
    private struct Recoiling(float kick, float back)
    {
        private float kick = kick;
        private float back = back;

        /// <summary>
        /// The way back starts only once the kick has faded to RecoilEnd or below, and has the
        /// opposite sign.
        /// </summary>
        public readonly float Push => MathF.Abs(kick) > RecoilEnd ? kick : MathF.Abs(back) > RecoilEnd ? -back : 0;

        public void Decay(float share)
        {
            // Only the part that Push now returns may shrink, so Turn must read Push before it
            // calls Decay. A share of 0.25 makes a kick of 1 push by 1, 0.75, 0.5625 and so on.
            share = 1 - Math.Clamp(share, 0, 1);
            if (MathF.Abs(kick) > RecoilEnd)
                kick *= share;
            else if (MathF.Abs(back) > RecoilEnd)
                back *= share;
        }
    }
}
