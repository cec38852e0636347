namespace Torvane;

/// <summary>
/// Whom the target fights would often stand right behind it. The view then moves aside: it hardly turns, so forward stays where it is,
/// and the player may steer meanwhile.
/// </summary>
public partial class WUQFollowCameraControls
{
    private const float FarthestAside = 0.5f; // of half the picture: beyond, the target would stand below the panels
    private const float FarthestFromMiddle = 0.2f; // of half the picture: farther, the ground around the target would be cut off
    private const float BesideTarget = 0.75f; // metres, as the camera sees them
    private const float Abreast = 0.4f; // hides nobody
    private const float Spared = 0.8f; // of the way beside him: so little less needs no step
    private const float WorthCrossing = 0.2f; // of the distance: so much more the other side has to show
    private const float AsideSmoothing = 3;
    private const float FastestAside = 0.35f; // of the distance, each second
    private const float FastestAsideOfArcher = 0.6f; // his foes are soon out of the picture
    private const float AsideGain = 2f;

    // Of half the picture, to each side of its middle
    private const float FarthestFoe = 0.55f;
    private const float FarthestStriker = 0.6f;
    private const float FarthestSelf = 0.3f;

    private const float BesideLens = 75; // degrees; farther back only a turn brings him into the picture
    private const float FastestPan = 20; // degrees a second, and its turn is slower by as much
    private const float FastestPanOfArcher = 30;
    private const float PanGain = 160; // degrees a second, each second

    private float asideOfFight;
    private float asideSpeed;
    private float panSpeed;

    private void StepAsideForFoe()
    {
        Ease(ref asideSpeed, (LeadToFoes(FindAsideForFoe()) - asideOfFight) * AsideSmoothing, IsArcher ? FastestAsideOfArcher : FastestAside, AsideGain);
        asideOfFight += asideSpeed * Time.Delta;
        if ((isOnMark || calmFor > CalmAfterRoll - PatienceAfterRoll) && turnsTo is null)
        {
            panSpeed = 0;
            return;
        }
        var wanted = turnsTo is null ? FindPanToAll(FindPan(asideOfFight) * (1 - panelShare)) : FindPanToFoe();
        Ease(ref panSpeed, (wanted - panned) * AsideSmoothing, IsArcher ? FastestPanOfArcher : FastestPan, PanGain);
        panned += panSpeed * Time.Delta;
    }

    // As the view turns around the target, whoever stands near the lens would leave the picture for a while.
    private float FindPanToFoe() =>
        Opponent.Exists() ? PanTo(target!.Position, PanTo(Opponent.Position, 0, FarthestFoe), FarthestSelf) : panned;

    // Whoever stands at the edge comes nearer to the middle, or he would strike from outside with his next step. It stays there until nobody
    // needs it any more, or it would sway with each of their steps.
    private float FindPanToAll(float usual) =>
        !IsInFight || isShoulderViewEnabled ? usual
        : playerTurns > 0 ? panned
        : PanToAll(usual) == usual ? usual : PanToAll(panned);

    // The last ones count most.
    private float PanToAll(float pan)
    {
        foreach (var striker in Strikers)
            pan = PanTo(striker.Position, pan, FarthestStriker);
        return PanTo(target!.Position, PanTo(Opponent!.Position, pan, FarthestFoe), FarthestSelf);
    }

    /// <param name="within">Of half the picture.</param>
    private float PanTo(Vector3 place, float pan, float within)
    {
        var way = place - CacheCameraTransform.Position;
        var beside = Angles.Difference(yRotation, float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)));
        var most = float.RadiansToDegrees(MathF.Atan(within * HalfWidth));
        return turnsTo is null && MathF.Abs(beside) > BesideLens ? pan : Math.Clamp(pan, beside - most, beside + most);
    }

    // From farther aside it looks back, or the whole fight would stand in a corner.
    private float FindPan(float aside)
    {
        var most = FarthestFromMiddle * HalfWidth;
        return float.RadiansToDegrees(MathF.Atan(Math.Clamp(aside, -most, most)) - MathF.Atan(aside));
    }

    // From some places he is hidden. The nearest beside them is best, on the side where the camera stands already: if it changed sides with
    // each step of a foe right before the target, it would stay behind the target's back. Beside blades it stays where it hides nobody until the
    // fight is over: if it went back each time, the picture would swing to and fro.
    private float FindAsideForFoe()
    {
        if (!Opponent.Exists() || !target.Exists() || isShoulderViewEnabled)
            return usualAside;
        var way = Vector3.Transform(Opponent.Position - target.Position, Angles.FromEuler(0, -yRotation, 0));
        if (way.Z > FarthestShown)
            return usualAside;
        var (stays, spared) = IsArcher ? (usualAside, 1) : (asideOfFight, Spared);
        if (way.Z < Abreast)
            return stays;
        var middle = -way.X / way.Z;
        var half = BesideTarget * (1 / way.Z + 1 / SeenFrom);
        if (MathF.Abs(stays - middle) >= half * spared)
            return stays;
        var farthest = FarthestAside * HalfWidth;
        var (left, right) = (Math.Max(middle - half, -farthest), Math.Min(middle + half, farthest));
        var isRight = left + right - 2 * middle > (asideOfFight >= middle ? -WorthCrossing : WorthCrossing);
        return isRight ? right : left;
    }

    // While he rolls away the camera stays behind a little: nothing turns, and his foes are still in the picture.
    private float LeadToFoes(float usual)
    {
        if (calmFor <= 0 || !IsInFight || isShoulderViewEnabled)
            return usual;
        var (aside, distance, pan) = (usual, zoomDistance - nearer, MathF.Tan(float.DegreesToRadians(panned)));
        for (var i = Foes.Count - 1; i >= 0; i--)
        {
            var way = Vector3.Transform(Foes[i].Position - target!.Position, Angles.FromEuler(0, -yRotation, 0));
            var away = (way.Z + distance) / distance;
            if (away > 0 && way.Length() < FarthestShown)
                aside = Math.Clamp(aside, way.X / distance - (FarthestFoe * HalfWidth + pan) * away, way.X / distance + (FarthestFoe * HalfWidth - pan) * away);
        }
        return Math.Clamp(aside, -FarthestSelf * HalfWidth - pan, FarthestSelf * HalfWidth - pan);
    }

    private static void Ease(ref float speed, float wanted, float fastest, float gain) =>
        speed += Math.Clamp(Math.Clamp(wanted, -fastest, fastest) - speed, -gain * Time.Delta, gain * Time.Delta);
}
