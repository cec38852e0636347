using Engine.Devices;

namespace Torvane;

/// <summary>
/// Turns the view only as far as it must: until whom the target fights stands in the free part of the picture, and the target hides none
/// of its foes. It waits whether that ends by itself, turns once, gently, and then rests.
/// </summary>
public partial class WUQFollowCameraControls
{
    private const float Patience = 1; // meanwhile it moves aside
    private const float PatienceWithNearer = 0.6f;
    private const float PatienceWithPassed = 0.15f; // beside whom he has rolled
    private const float PatienceWithLoss = 0.1f; // of whom he fights
    private const float PatienceAfterRoll = 0.2f; // most foes run after him
    private const float RestBetweenTurns = 1.5f;
    private const float TurnSmoothing = 3;
    private const float FastestTurn = 40; // degrees a second: faster, and nobody knows any more where forward is
    private const float FastestForArcher = 60; // his foes don't run after him, and would stay lost
    private const float FastestToPassed = 50; // the player rolls past him, and would get up with nobody before him
    private const float TurnGain = 160; // degrees a second, each second
    private const float TurnGainToPassed = 260;
    private const float StopGain = 480; // as a roll begins
    private const float FarthestTurn = 45; // as long as whom he fights is seen
    private const float TurnStep = 4;
    private const float WorthOtherWay = 0.2f; // of the distance
    private const float LeastRoomToTurn = 0.75f;
    private const float AtRest = 0.4f;
    private const float LastSteps = 8;

    // Of half the picture. Below is the bar of hotkeys, and beside are panels.
    private const float Lowest = -0.7f;
    private const float Bar = -0.77f;
    private const int EdgeStep = 20;
    private const float Highest = 0.9f;
    private const float Widest = 0.8f;
    private const float WidestNear = 0.7f; // it steps back for who stands farther aside
    private const float LowestNear = -0.6f;
    private const float FastestBack = 0.5f;
    private const float FastestReturn = 0.12f; // or it would sway with each step of a foe
    private const float BarToLeft = 0.55f; // who stands farther left is seen beside the hotkeys; to their right are buttons

    // Farther inside than he must, or the next step would take him out again.
    private const float Spare = 0.25f;

    private const float BodyHeight = 0.8f;
    private const float TallHead = 2;
    private const float HalfBody = 0.6f; // metres
    private const float BesidePanel = 1.1f;
    private const float BeforeLens = 1;

    // Metres beside the target, seen from the camera.
    private const float Hidden = 0.45f;
    private const float SpareBeside = 0.3f;

    // Whom he fights stands between him and the lens, and hides him and the ground around him. Beside that both are seen, and nothing has to turn.
    private const float Before = 0.9f; // metres
    private const float StillBefore = 0.25f;
    private const float InTheWay = 0.9f; // metres to each side
    private const float InArchersWay = 2; // his foes don't run after him, and a step takes them out of the picture
    private const float SpareInTheWay = 0.4f;
    private const int Nearer = 200; // more than all that could be hidden
    private const float LongestBefore = 1.5f; // while he steps all the time

    // Somebody else could strike from outside the picture.
    private const int Threat = 10; // more than all that could be hidden, and less than what is worse
    private const float PatienceWithThreat = 0.4f;
    private const float FarthestForThreat = 100;
    private const float SpareForThreat = 0.3f; // both seldom fit with more

    private const int Loss = 400;

    private float unseenFor;
    private float beforeFor;
    private float threatenedFor;
    private float restsFor;
    private float turnSpeed;
    private float? turnsTo;
    private bool isBringingBack;
    private bool wasRolling;
    private bool hasRolledPast;

    /// <summary>Where whom the target fights will stand after his charge.</summary>
    [field: RunTime]
    public Vector3? EndOfCharge { get; set; }

    // As the target gets up from a roll.
    private Vector3 OpponentsPlace => IsRolling && EndOfCharge is { } end ? end : Foes[0].Position;

    // They change sides, and no step of a foe ends that. Whoever rolls away from him may want to run on: then forward has to stay forward.
    private void NoteRoll()
    {
        if (IsRolling && Opponent.Exists())
        {
            var isBefore = EndOfCharge is not null || Vector3.Dot(RollsBy, Opponent.Position - target!.Position) > 0;
            var isBehindThen = Vector3.Dot(RollsBy, OpponentsPlace - target!.Position - RollsBy) < 0;
            hasRolledPast = wasRolling && hasRolledPast || isBefore && isBehindThen;
        }
        wasRolling = IsRolling;
    }

    private void LeaveView() => (turnsTo, unseenFor, isBringingBack) = (null, 0, false);

    // However a turn ends, it does so gently, unless somebody else turns the view.
    private void Turn()
    {
        if (turnsTo is null && (playerTurns > 0 || Partner.Exists() || isGoingAlong))
            turnSpeed = 0;
        var way = turnsTo is { } end ? Angles.Difference(yRotation, end) : 0;
        var fastest = IsArcher ? FastestForArcher : calmFor > 0 ? FastestToPassed : FastestTurn;
        Ease(ref turnSpeed, way * TurnSmoothing, fastest - MathF.Abs(panSpeed), KeepsForward && turnsTo is null ? StopGain : calmFor > 0 ? TurnGainToPassed : TurnGain);
        if (turnSpeed != 0)
            yRotation = Angles.Wrap(yRotation + turnSpeed * Time.Delta);
    }

    /// <param name="isBusy">Then it only brings back whom he fights, and who could strike him from outside the picture.</param>
    private void TurnToFoes(bool isBusy)
    {
        restsFor -= Time.Delta;
        var unseen = CountUnseen(0, 0);
        beforeFor = unseen >= Nearer ? beforeFor + Time.Delta : 0;
        threatenedFor = unseen >= Threat ? threatenedFor + Time.Delta : 0;
        isBringingBack |= threatenedFor > (steersFor > 0 ? Patience : PatienceWithThreat);
        isBringingBack |= unseen >= (steersFor > 0 && beforeFor < (calmFor > 0 ? PatienceWithPassed : LongestBefore) ? Loss : Nearer);
        if (isBusy && !isBringingBack)
        {
            LeaveView();
            return;
        }
        if (turnsTo is null)
        {
            unseenFor = unseen > 0 ? unseenFor + Time.Delta : 0;
            if (IsPatient(unseen))
            {
                isBringingBack = false;
                return;
            }
            turnsTo = FindBetterView(unseen);
        }
        else if (unseen >= Loss && CountUnseen(Angles.Difference(yRotation, turnsTo.Value), 0) >= Loss)
        {
            turnsTo = FindBetterView(unseen); // he has moved on
        }
        var way = Angles.Difference(yRotation, turnsTo.Value);
        // They have come into the picture meanwhile.
        if (MathF.Abs(way) > LastSteps && CountUnseen(0, 1) == 0)
            turnsTo = yRotation + (way = MathF.CopySign(LastSteps, way));
        if (MathF.Abs(way) < AtRest)
        {
            LeaveView();
            restsFor = RestBetweenTurns;
        }
    }

    private bool IsPatient(int unseen) =>
        unseen >= Loss ? unseenFor < (calmFor <= 0 ? PatienceWithLoss : IsArcher || hasRolledPast ? 0 : PatienceAfterRoll)
        : unseen >= Nearer ? unseenFor < (calmFor <= 0 ? PatienceWithNearer : PatienceWithPassed)
        : unseen >= Threat ? unseenFor < PatienceWithThreat
        : unseenFor < Patience || restsFor > 0;

    // The nearest of those that show most, and no farther than it must go for whom he fights.
    private float FindBetterView(int unseen)
    {
        var (right, hiddenFromRight) = FindBetterView(unseen, 1);
        var (left, hiddenFromLeft) = FindBetterView(unseen, -1);
        var best = hiddenFromRight < hiddenFromLeft || hiddenFromRight == hiddenFromLeft && right <= -left ? right : left;
        if (unseen < Nearer)
            return yRotation + best;
        // With a slope or a wall behind the target it would come near, and lose him again.
        var (toRight, toLeft) = (FindRoomBehind(right), FindRoomBehind(left));
        if (MathF.Abs(toRight - toLeft) > WorthOtherWay && Math.Max(hiddenFromRight, hiddenFromLeft) < Nearer)
            best = toRight > toLeft ? right : left;
        return unseen < Loss && calmFor > 0 && Math.Max(toRight, toLeft) < LeastRoomToTurn ? yRotation : yRotation + best;
    }

    private (float Turn, int Unseen) FindBetterView(int unseen, int side)
    {
        var (best, least) = (0f, unseen);
        var farthest = unseen >= Nearer ? 180 : unseen >= Threat ? FarthestForThreat : FarthestTurn;
        var spare = unseen is >= Threat and < Nearer ? SpareForThreat : 1;
        for (var turn = TurnStep; turn <= farthest; turn += TurnStep)
        {
            var count = CountUnseen(turn * side, spare);
            if (count < least && (least >= Threat || turn <= FarthestTurn))
                (best, least) = (turn * side, count);
        }
        return (best, least);
    }

    // As a share of the distance.
    private float FindRoomBehind(float turn)
    {
        var length = zoomDistance - nearer;
        var back = -Vector3.Transform(Vector3.UnitZ, Angles.FromEuler(xRotation + raised, yRotation + turn, 0));
        return FindRoom(targetPosition, back, length, wallHitLayerMask, out _) / length;
    }

    // How many degrees the feet of the lowest foe or the near edge of a blow lie below the free part of the picture. What is on this side
    // of the target would be behind the bar of hotkeys.
    private float FindHidden()
    {
        var lowest = -1f;
        foreach (var foe in Foes)
            lowest = MathF.Max(lowest, Lowest - FindHeight(foe.Position, BarToLeft));
        foreach (var blow in Blows)
        {
            for (var turn = 0; turn < 360; turn += EdgeStep)
            {
                var way = Vector3.Transform(Vector3.UnitZ, Angles.FromEuler(0, turn, 0));
                lowest = MathF.Max(lowest, Bar - FindHeight(blow.Middle + way * blow.FindEdge(way), 1));
            }
        }
        return float.RadiansToDegrees(MathF.Atan(lowest * targetCamera.HalfHeight));
    }

    // How far whom he fights stands outside the free part of the picture, or will when the target gets up from his roll. For who stands aside
    // it steps back only so far, and then turns.
    private float FindOutside(float farthestForAside) =>
        Math.Max(FindOutside(Opponent!.Position, farthestForAside), FindOutside(OpponentsPlace, farthestForAside));

    private float FindOutside(Vector3 foe, float farthestForAside)
    {
        var seen = Look(foe - RollsBy + new Vector3(0, BodyHeight, 0), Quaternion.Identity);
        if (seen.Z < BeforeLens)
            return FastestBack;
        var aside = Math.Min(MathF.Abs(seen.X) / seen.Z - WidestNear, Math.Max(farthestForAside, 0));
        return Math.Clamp(Math.Max(aside, LowestNear - seen.Y / seen.Z), -FastestReturn, FastestBack);
    }

    // Of half the picture, as everything here.
    private float FindHeight(Vector3 place, float toLeft)
    {
        var seen = Look(place, Quaternion.Identity);
        return seen.Z > BeforeLens && seen.X > -seen.Z * toLeft && seen.X < seen.Z ? seen.Y / seen.Z : 1;
    }

    // If it turned so far, and with how much of what it spares.
    private int CountUnseen(float turn, float spare)
    {
        var back = Angles.FromEuler(0, -turn, 0);
        var self = Look(targetPosition, back);
        var count = 0;
        for (var i = 0; i < Foes.Count; i++)
        {
            var foe = (i == 0 ? OpponentsPlace : Foes[i].Position) - RollsBy;
            if (Vector3.Distance(foe, target!.Position) > FarthestShown)
                continue;
            var place = Look(foe + new Vector3(0, BodyHeight, 0), back);
            var inside = place.Z * (1 - Spare * spare);
            var isShown = place.Z > BeforeLens
                && place.X > -Widest * inside
                && place.X < Widest * inside
                && place.Y > Lowest * inside
                && (place.Y < Highest * place.Z || turn != 0 && place.Z > self.Z) // it looks down for who is before the target now
                && !IsBehindPanel(place, spare)
                && !IsBehindPanel(Look(foe + new Vector3(0, TallHead, 0), back), spare);
            if (!isShown)
                count += i == 0 ? Loss : Strikers.Contains(Foes[i]) ? Threat : 1;
            else if (MathF.Abs(place.X / place.Z - self.X / self.Z) * self.Z * HalfWidth < Hidden + SpareBeside * spare)
                count += turn != 0 && self.Z - place.Z > Before ? Threat : 1; // it never turns to where one stands right at the lens
            if (i == 0 && isShown && self.Z - place.Z > Numbers.Lerp(Before, StillBefore, spare)
                && MathF.Abs(place.X / place.Z - self.X / self.Z) * place.Z * HalfWidth < (IsArcher ? InArchersWay : InTheWay) + SpareInTheWay * spare)
                count += Nearer;
        }
        return count;
    }

    private bool IsBehindPanel(Vector3 place, float spare)
    {
        var at = new Vector2(place.X / place.Z + 1, place.Y / place.Z + 1) / 2 * new Vector2(Screen.Width, Screen.Height);
        var room = Numbers.Lerp(HalfBody, BesidePanel, spare) * targetCamera.PixelsOfMetre / place.Z;
        foreach (var panel in Panels)
        {
            if (at.X > panel.X - room && at.X < panel.Right + room && at.Y > panel.Y && at.Y < panel.Top)
                return true;
        }
        return false;
    }

    private float HalfWidth => targetCamera.HalfHeight * targetCamera.Aspect;

    // Where the camera would see a place: half the picture is as wide and high as it is far away.
    private Vector3 Look(Vector3 place, Quaternion back)
    {
        var eye = CacheCameraTransform;
        var way = Vector3.Transform(place - targetPosition, back) + targetPosition - eye.Position;
        var seen = Vector3.Transform(way, Quaternion.Conjugate(eye.Rotation));
        return new Vector3(seen.X / HalfWidth, seen.Y / HalfWidth * targetCamera.Aspect, seen.Z);
    }
}
