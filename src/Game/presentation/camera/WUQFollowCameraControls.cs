using Engine.Space;

namespace Torvane;

/// <summary>Also turns behind the character: while it finds its way by itself, and at each step if the player wants that.</summary>
public partial class WUQFollowCameraControls : FollowCameraControls
{
    // Nearer to straight ahead the character walks towards the camera, which then stays.
    private const float InFront = 30;
    private const float InFrontAgain = 340;

    private const float JourneySmoothing = 1.5f;
    private const float LongestRest = 1;
    private const float AfterHand = 4; // seconds; a way may be long, and he only looked aside

    public float autoRotateSmoothing = 0.5f;
    public bool autoRotateEnabled;

    protected Mover? controller;

    private bool isGoingAlong;
    private float leftAt;
    private bool isTurnedByPlayer;
    private float rest;
    private float leftToPlayer;

    /// <summary>Whoever is led somewhere sees where, until he has arrived. If he turns the camera himself, he has it for a while.</summary>
    public void GoAlong() => (isGoingAlong, leftAt, rest, leftToPlayer) = (true, yRotation, 0, 0);

    /// <summary>After a rest on the way. What the player has turned himself stays his.</summary>
    public void GoOnAlong() => (isGoingAlong, rest) = (true, 0);

    public void StopGoingAlong() => isGoingAlong = false;

    protected override void OnCreated()
    {
        base.OnCreated();
        (calmLift, usualAside, asideOfFight) = (lift, aside, aside);
    }

    // What it turns itself, wherever that is done, must never look like the player's hand.
    protected override void OnLateFrame()
    {
        isTurnedByPlayer = yRotation != leftAt;
        Follow();
        leftAt = yRotation;
    }

    private void Follow()
    {
        LookAtFight();
        LookAtPartner();
        StepAside();
        base.OnLateFrame();
        if (!target.Exists() || !target.GameObject.Exists())
            return;
        // Another one, once the character sits on a horse.
        if (!controller.Exists() || controller.Transform != target.Parent)
            controller = target.Parent?.GameObject.Get<Mover>();
        if (!controller.Exists() || Partner.Exists()) // behind a target that still slides on it would lose whom that talks to
            return;
        var isMoving = IsMoving(controller.Velocity);
        if (GameInstance.PlayingCharacterEntity is { PassengingVehicleSeatIndex: > 0, PassengingVehicleEntity: not null })
            GoOnAlong(); // somebody else drives
        if (isGoingAlong)
            TurnAhead(isMoving);
        if (!isMoving || isGoingAlong || IsInFight || !IsAutoRotating())
            return;
        var share = Time.Delta * autoRotateSmoothing;
        var seen = Vector3.Transform(CacheCameraTransform.Position - target.Position, Quaternion.Conjugate(target.Rotation));
        var side = Angles.Wrap(MathF.Atan2(seen.X, seen.Z) * 180 / MathF.PI);
        if (side is > InFront and < InFrontAgain)
            yRotation = Angles.Wrap(Angles.Lerp(yRotation, target.Euler.Y, share)); // or its way back below 360 would look like his hand
        xRotation = Angles.Lerp(xRotation, startXRotation, share);
    }

    private void TurnAhead(bool isMoving)
    {
        rest = isMoving ? 0 : rest + Time.Delta;
        isGoingAlong = rest < LongestRest;
        leftToPlayer = isTurnedByPlayer ? AfterHand : leftToPlayer - Time.Delta;
        if (isGoingAlong && isMoving && leftToPlayer <= 0)
            yRotation = Angles.Wrap(Angles.Lerp(yRotation, target!.Euler.Y, Time.Delta * JourneySmoothing));
    }

    // An unknown mode changes nothing.
    private bool IsAutoRotating()
    {
        var mode = CameraAutoRotationSetting.CameraAutoRotationMode;
        if (mode == ECameraAutoRotationMode.AutoRotation)
            autoRotateEnabled = true;
        else if (mode == ECameraAutoRotationMode.LockRotation)
            autoRotateEnabled = false;
        return autoRotateEnabled;
    }

    private static bool IsMoving(Vector3 velocity) => (velocity with { Y = 0 }).Length() > 0.00001f;
}
