using Engine.Devices;

namespace Torvane;

/// <summary>
/// In a close fight the camera looks down on all who take part. Whoever stands and fights has his opponent beside him in the
/// picture, not behind his own back, that of the camera or the panels, unless he turns the view himself. Rolling away from him
/// doesn't change that. Of those far away only whoever is behind his back moves the view, and by less.
/// </summary>
public partial class WUQFollowCameraControls
{
    /// <summary>Metres between the two.</summary>
    public const float CloseFight = 5;

    /// <summary>Metres within which whoever fights the target stays in the picture.</summary>
    public const float InSight = 9;

    private const float LongestView = 10; // farther away half a wood would have to thin out
    private const float FightSmoothing = 2;
    private const float FoeSmoothing = 6;
    private const float TurningToOpponent = 2.5f;
    private const float FindingOpponent = 4;
    private const float FastestTurn = 70; // degrees a second: faster, and nobody knows any more where forward is
    private const float RestAfterPlayer = 2;
    private const float RestAfterPointer = 0.7f;

    // Degrees between the way from the camera to the target and the way on to an opponent who stands this near.
    private const float Near = 2;
    private const float Hidden = 20;
    private const float Shown = 32;

    // Nearer to the camera than the target he would stand below the picture, or behind the keys.
    private const float Beside = 80;
    private const float OutOfView = 100;

    // In the picture, from its middle: farther aside are the panels.
    private const float LeastRoom = 22;
    private const float MostRoom = 28;

    /// <summary>Degrees less that it looks above the target in a close fight: all who take part should be seen whole.</summary>
    public float fightLowering;

    private float calmLift;
    private float fightShare;
    private float foeShare;
    private float leftAt;
    private float playerTurns;
    private Vector2 pointer;
    private bool isTurningToOpponent;

    /// <summary>With whom the target fights.</summary>
    [field: RunTime]
    public Transform? Opponent { get; set; }

    /// <summary>Metres within which he has to stay in the picture.</summary>
    [field: RunTime]
    public float FarthestShown { get; set; } = InSight;

    /// <summary>It rolls, or runs up to him by itself: nobody steers by the view.</summary>
    [field: RunTime]
    public bool IsOnItsOwn { get; set; }

    private bool IsInFight => Opponent.Exists() && target.Exists() && Vector3.Distance(Opponent.Position, target.Position) < InSight;

    private void LookAtFight()
    {
        var way = Opponent.Exists() && target.Exists() ? Opponent.Position - target.Position : Vector3.Zero;
        var isClose = Opponent.Exists() && way.Length() < CloseFight;
        fightShare = Numbers.Lerp(fightShare, isClose ? 1 : 0, Time.Delta * FightSmoothing);
        lift = calmLift - fightLowering * fightShare;
        var isShown = Opponent.Exists() && way.Length() < LongestView;
        foeShare = Numbers.Lerp(foeShare, isShown ? 1 : 0, Time.Delta * FoeSmoothing);
        targetCamera.Foe = new Vector4(isShown ? Opponent!.Position + Vector3.UnitY : targetCamera.Foe.AsVector3(), foeShare);
        playerTurns = yRotation == leftAt ? playerTurns - Time.Delta : RestAfterPlayer;
        // Whoever points at somebody would hit what turns up there instead.
        if (pointer != Mouse.Position)
            (pointer, playerTurns) = (Mouse.Position, MathF.Max(playerTurns, RestAfterPointer));
        if (playerTurns <= 0 && !isShoulderViewEnabled && way != Vector3.Zero && (IsOnItsOwn || !IsWalking()))
            TurnToOpponent(way);
        leftAt = yRotation;
    }

    private void TurnToOpponent(Vector3 way)
    {
        var yaw = MathF.Atan2(way.X, way.Z) * 180 / MathF.PI;
        var lean = MathF.Atan(this.aside) * 180 / MathF.PI;
        var aside = Angles.Difference(yRotation - lean, yaw);
        var size = MathF.Abs(aside);
        var distance = way.Length();
        // The farther he is, the fewer degrees bring him out from behind the target, and out of the picture.
        var share = MathF.Min((1 + zoomDistance / distance) / (1 + zoomDistance / Near), 1);
        var shown = Shown * share;
        var (beside, outOfView) = distance < FarthestShown
            ? (MathF.Min(Beside, FindAngle(LeastRoom, distance)), MathF.Min(OutOfView, FindAngle(MostRoom, distance)))
            : (180, 180);
        isTurningToOpponent = isTurningToOpponent ? size < shown - 1 || size > beside + 1 : size < Hidden * share || size > outOfView;
        if (!isTurningToOpponent)
            return;
        var wanted = yaw + lean - MathF.CopySign(size < shown ? shown : beside, aside);
        var speed = size < shown ? TurningToOpponent : FindingOpponent;
        var turn = Angles.Difference(yRotation, wanted) * MathF.Min(Time.Delta * speed, 1);
        yRotation = Angles.Wrap(yRotation + Math.Clamp(turn, -FastestTurn * Time.Delta, FastestTurn * Time.Delta));
    }

    // At the target, for one in the picture.
    private float FindAngle(float seen, float distance)
    {
        var sine = zoomDistance * MathF.Sin(seen * MathF.PI / 180) / distance;
        return sine < 1 ? seen + MathF.Asin(sine) * 180 / MathF.PI : 180;
    }

    private bool IsWalking() => controller.Exists() && IsMoving(controller.Velocity);
}
