using Engine.Devices;

namespace Torvane;

/// <summary>
/// In a close fight the camera looks down on all who take part. Whoever stands and fights has his opponent beside him in the
/// picture, not behind his own back or that of the camera, unless he turns the view himself.
/// </summary>
public partial class WUQFollowCameraControls
{
    private const float FightSmoothing = 2;
    private const float TurningToOpponent = 2.5f;
    private const float RestAfterPlayer = 2;
    private const float RestAfterPointer = 0.7f;

    // Degrees between the view and the way to the opponent.
    private const float Hidden = 20;
    private const float Shown = 32;
    private const float Beside = 95;
    private const float OutOfView = 120;

    /// <summary>Degrees less that it looks above the target in a close fight: all who take part should be seen whole.</summary>
    public float fightLowering;

    private float calmLift;
    private float fightShare;
    private float leftAt;
    private float playerTurns;
    private Vector2 pointer;
    private bool isTurningToOpponent;

    /// <summary>With whom the target is in a close fight.</summary>
    [field: RunTime]
    public Transform? Opponent { get; set; }

    private void LookAtFight()
    {
        fightShare = Numbers.Lerp(fightShare, Opponent is null ? 0 : 1, Time.Delta * FightSmoothing);
        lift = calmLift - fightLowering * fightShare;
        playerTurns = yRotation == leftAt ? playerTurns - Time.Delta : RestAfterPlayer;
        // Whoever points at somebody would hit what turns up there instead.
        if (pointer != Mouse.Position)
            (pointer, playerTurns) = (Mouse.Position, MathF.Max(playerTurns, RestAfterPointer));
        if (playerTurns <= 0 && !isShoulderViewEnabled && target.Exists() && Opponent.Exists() && !IsWalking())
            TurnToOpponent(Opponent.Position - target.Position);
        leftAt = yRotation;
    }

    private void TurnToOpponent(Vector3 way)
    {
        var yaw = MathF.Atan2(way.X, way.Z) * 180 / MathF.PI;
        var aside = Angles.Difference(yRotation, yaw);
        var size = MathF.Abs(aside);
        isTurningToOpponent = isTurningToOpponent ? size is < Shown - 1 or > Beside + 1 : size is < Hidden or > OutOfView;
        if (!isTurningToOpponent)
            return;
        var wanted = yaw - MathF.CopySign(size < Shown ? Shown : Beside, aside);
        yRotation = Angles.Wrap(Angles.Lerp(yRotation, wanted, MathF.Min(Time.Delta * TurningToOpponent, 1)));
    }

    private bool IsWalking() => controller.Exists() && IsMoving(controller.Velocity);
}
