using Engine.Devices;

namespace Torvane;

/// <summary>
/// In a fight the camera rises a little and looks down on all who take part, and on the ground around the target's feet, where blows
/// are marked. Whoever neither steers nor turns the view himself doesn't have to look for his foes behind his own back.
/// </summary>
public partial class WUQFollowCameraControls
{
    /// <summary>Metres between the two.</summary>
    public const float CloseFight = 5;

    /// <summary>Metres within which whoever fights the target stays in the picture.</summary>
    public const float InSight = 9;

    private const float FightSmoothing = 2;
    private const float FastestRise = 0.8f; // of the way, each second
    private const float RiseGain = 3;
    private const float FallSmoothing = 1.5f;
    private const float FoeSmoothing = 6;
    private const float RestAfterPlayer = 2;
    private const float BowSmoothing = 6;
    private const float DeepestBow = 18; // degrees: else the target itself would stand too high
    private const float FarthestRetreat = 0.4f; // of the distance
    private const float FarthestBack = 0.4f; // more, for a moment, as the target gets small
    private const float FarthestBackOfArcher = 0.45f; // his foes stand farther away
    private const float FarthestBackFromRoll = 1.3f; // who has rolled past his foe has him at the lens
    private const float RestAfterSteps = 0.7f;
    private const float CalmAfterRoll = 2.5f;
    private const float BackSmoothing = 1.6f;
    private const float BackSmoothingInRoll = 4; // as if it stayed where it is while the target rolls away from it
    private const float RoomForPrompts = 0.07f; // of the picture's height
    private const float Ahead = 0.5f; // of 1: 60 degrees to each side, as two keys at once lead 45 degrees aside
    private const float Away = 0.3f; // of each step

    /// <summary>Degrees less that it looks above the target in a fight: all who take part should be seen whole.</summary>
    public float fightLowering;

    /// <summary>Degrees that it stands higher in a fight.</summary>
    public float fightRise;

    /// <summary>How much farther it stands back in a fight, as a share of the distance.</summary>
    public float fightRetreat;

    private float bow;
    private float stepBack;
    private float retreat;
    private float calmLift;
    private float fightShare;
    private float fall;
    private float fightSpeed;
    private float foeShare;
    private float playerTurns;
    private float steersFor;
    private float busyFor;
    private float calmFor;
    private bool isOnMark;
    private Vector2 pointer;

    /// <summary>With whom the target fights; the first comes before all others.</summary>
    public List<Transform> Foes { get; } = [];

    /// <summary>Which of them could strike the target where it stands, whether it fights them or not.</summary>
    public List<Transform> Strikers { get; } = [];

    /// <summary>Metres within which one of them has to be in the picture.</summary>
    [field: RunTime]
    public float FarthestShown { get; set; } = InSight;

    /// <summary>Metres within which nothing may hide the first of them. The farther that is, the more of a wood thins out.</summary>
    [field: RunTime]
    public float FarthestFreed { get; set; } = InSight;

    /// <summary>It runs up to a foe by itself: nobody steers by the view.</summary>
    [field: RunTime]
    public bool IsOnItsOwn { get; set; }

    /// <summary>Where the player steers, if he does. Along a wall or against it the character goes elsewhere, or nowhere.</summary>
    [field: RunTime]
    public Vector3 Steered { get; set; }

    /// <summary>From where it is to where its roll ends.</summary>
    [field: RunTime]
    public Vector3 RollsBy { get; set; }

    /// <summary>What is about to be struck, which should be seen to its edge.</summary>
    public List<BlowArea> Blows { get; } = [];

    /// <summary>What stands before the world, in pixels: foes should be seen beside it.</summary>
    public List<Rectangle> Panels { get; } = [];

    private Transform? Opponent => Foes.Count > 0 && Foes[0].Exists() ? Foes[0] : null;

    private bool IsRolling => RollsBy != Vector3.Zero;

    // Which way he rolls has to be the one that he sees, from the moment the ground under him is marked.
    private bool KeepsForward => IsRolling || isOnMark;

    private bool IsArcher => FarthestFreed > InSight;

    private float DistanceOfOpponent =>
        Opponent.Exists() && target.Exists() ? Vector3.Distance(Opponent.Position, target.Position) : float.PositiveInfinity;

    // An archer's foes strike from afar, too.
    private bool IsInFight => DistanceOfOpponent < FarthestShown;

    private void LookAtFight()
    {
        var distance = DistanceOfOpponent;
        // From higher up, whom an archer shoots at would stand behind what is told about him.
        Ease(ref fightSpeed, ((IsInFight ? Math.Min(1, InSight / distance) : 0) - fightShare) * FightSmoothing, FastestRise, RiseGain);
        fightShare += fightSpeed * Time.Delta;
        bow = Math.Clamp(bow + (IsInFight ? FindHidden() : -DeepestBow) * BowSmoothing * Time.Delta, 0, DeepestBow);
        calmFor = IsRolling ? CalmAfterRoll : calmFor - Time.Delta;
        stepBack = FindStepBack();
        retreat = zoomDistance * Math.Max(Numbers.Lerp(fightRetreat * fightShare, FarthestRetreat, bow / DeepestBow), fightRetreat * fightShare + stepBack);
        lift = calmLift - fightLowering * fightShare - bow;
        fall = Numbers.Lerp(fall, FindFall(), Math.Min(Time.Delta * FallSmoothing, 1));
        raised = (fightRise + fall) * fightShare;
        moreBelowFeet = RoomForPrompts * fightShare;
        keepsDistance = IsInFight;
        targetCamera.Fought = Foes;
        var isShown = distance < FarthestFreed;
        foeShare = Numbers.Lerp(foeShare, isShown ? 1 : 0, Time.Delta * FoeSmoothing);
        targetCamera.Foe = new Vector4(isShown ? Opponent!.Position + Vector3.UnitY : targetCamera.Foe.AsVector3(), foeShare);
        ShowOthers();
        playerTurns = isTurnedByPlayer ? RestAfterPlayer : playerTurns - Time.Delta;
        var isSteering = !IsOnItsOwn && !IsRolling && (Steered != Vector3.Zero || IsWalking());
        steersFor = isSteering ? RestAfterSteps : steersFor - Time.Delta;
        // Whoever points at somebody would hit what turns up there instead.
        busyFor = isSteering || pointer != Mouse.Position ? RestAfterSteps : busyFor - Time.Delta;
        pointer = Mouse.Position;
        NoteRoll();
        isOnMark = target.Exists() && FindMark();
        if (playerTurns > 0 || isShoulderViewEnabled || KeepsForward || !float.IsFinite(distance) || isSteering && IsLeaving())
            LeaveView();
        else
            TurnToFoes(busyFor > 0);
        Turn();
    }

    private float FindStepBack()
    {
        var usual = IsArcher ? FarthestBackOfArcher : FarthestBack;
        var outside = IsInFight && playerTurns <= 0 ? FindOutside(usual - stepBack) : -FastestReturn;
        if (stepBack > usual && calmFor <= 0)
            outside = -FastestReturn;
        var step = outside * (stepBack > usual || outside > 0 && calmFor > 0 ? BackSmoothingInRoll : BackSmoothing) * Time.Delta;
        return Math.Clamp(stepBack + step, 0, calmFor > 0 || stepBack > usual ? FarthestBackFromRoll : usual);
    }

    private bool FindMark()
    {
        foreach (var blow in Blows)
        {
            if (blow.Contains(target!.Position))
                return true;
        }
        return false;
    }

    private bool IsWalking() => controller.Exists() && IsMoving(controller.Velocity);

    // Who runs where he looks, or away, isn't led about by those who run after him.
    private bool IsLeaving()
    {
        var way = Flatten(Steered != Vector3.Zero ? Steered : controller!.Velocity);
        return Vector3.Dot(way, Flatten(CacheCameraTransform.Forward)) > Ahead
            || Vector3.Dot(way, Flatten(Opponent!.Position - target!.Position)) < -Away;
    }

    private static Vector3 Flatten(Vector3 way) => (way with { Y = 0 }).Normalized();
}
