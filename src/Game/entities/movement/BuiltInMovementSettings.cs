namespace Torvane;

/// <summary>How somebody moves on foot. Metres and seconds.</summary>
public partial class BuiltInMovementSettings
{
    public float stoppingDistance = 0.1f;
    public MovementSecure movementSecure;

    /// <summary>Besides what the character itself can.</summary>
    public float jumpHeight = 2;
    public ApplyJumpForceMode applyJumpForceMode;
    public float applyJumpForceFixedDuration;
    public float backwardMoveSpeedRate = 0.75f;
    public float gravity = 9.81f;
    public float maxFallVelocity = 40;
    public float stickGroundForce = 9.6f;

    /// <summary>So long off the ground is no fall yet.</summary>
    public float airborneDelay = 0.01f;
    public bool doNotChangeVelocityWhileAirborne;
    public float landedPauseMovementDuration;
    public float beforeCrawlingPauseMovementDuration;
    public float afterCrawlingPauseMovementDuration;

    /// <summary>The share of the body that must be in the water to swim.</summary>
    public float underWaterThreshold = 0.75f;
    public bool autoSwimToSurface;

    // What the animation moves itself, instead of the speeds above.
    public bool useRootMotionForMovement;
    public bool useRootMotionForAirMovement;
    public bool useRootMotionForJump;
    public bool useRootMotionForFall;
    public bool useRootMotionWhileNotMoving;
    public bool useRootMotionUnderWater;

    /// <summary>From this distance on a client jumps to where the server has the entity.</summary>
    public float snapThreshold = 5;

    public bool UsesRootMotion =>
        useRootMotionForMovement
        || useRootMotionForAirMovement
        || useRootMotionForJump
        || useRootMotionForFall
        || useRootMotionWhileNotMoving
        || useRootMotionUnderWater;
}
