namespace Torvane;

/// <summary>
/// Turns the view only as far as it must: until the target hides none of its foes and is hidden by none, or, if the picture shows
/// nobody at all, until it shows one. It waits whether that ends by itself, turns once, gently, and then rests. Whoever has rolled
/// wants to see again whom he fights, and not just anybody.
/// </summary>
public partial class WUQFollowCameraControls
{
    private const float Patience = 0.6f;
    private const float PatienceWithNobody = 0.1f; // in the picture
    private const float RestBetweenTurns = 1.5f;
    private const float TurnSmoothing = 3;
    private const float FastestTurn = 60; // degrees a second: faster, and nobody knows any more where forward is
    private const float TurnGain = 160; // degrees a second, each second
    private const float Haste = 2.5f; // while he runs up to somebody who isn't in the picture
    private const float FarthestTurn = 45; // as long as the picture shows somebody
    private const float AtRest = 0.4f;
    private const float LastSteps = 8;

    // Degrees between the way from the camera to the target and the way on to a foe who stands this near.
    private const float Near = 2;
    private const float Hidden = 18;
    private const float Covering = 12;

    // Farther than it must, or the next step would hide him again.
    private const float Spare = 10;
    private const float LeastSpare = 2; // for all others

    // In the picture, from its middle: farther aside are the panels.
    private const float MostRoom = 26;

    private const int Nobody = 100; // more than all that could be hidden

    private float unseenFor;
    private float restsFor;
    private float turnSpeed;
    private float? turnsTo;

    private void LeaveView() => (turnsTo, turnSpeed, unseenFor) = (null, 0, 0);

    private void TurnToFoes()
    {
        restsFor -= Time.Delta;
        if (turnsTo is null)
        {
            var unseen = CountUnseen(yRotation, 0);
            unseenFor = unseen > 0 ? unseenFor + Time.Delta : 0;
            if (unseen < Nobody ? unseenFor < Patience || restsFor > 0 : unseenFor < PatienceWithNobody)
                return;
            turnsTo = FindBetterView();
        }
        if (HasJustRolled)
            RolledAt = Time.Now; // until it has turned
        var way = Angles.Difference(yRotation, turnsTo.Value);
        // They have come into the picture meanwhile.
        if (MathF.Abs(way) > LastSteps && CountUnseen(yRotation, Spare) == 0)
            turnsTo = yRotation + (way = MathF.CopySign(LastSteps, way));
        if (MathF.Abs(way) < AtRest)
        {
            LeaveView();
            restsFor = RestBetweenTurns;
            return;
        }
        var haste = IsOnItsOwn && CountUnseen(yRotation, 0) == Nobody ? Haste : 1;
        var (fastest, gain) = (FastestTurn * haste, TurnGain * haste * Time.Delta);
        turnSpeed += Math.Clamp(Math.Clamp(way * TurnSmoothing, -fastest, fastest) - turnSpeed, -gain, gain);
        yRotation = Angles.Wrap(yRotation + turnSpeed * Time.Delta);
    }

    // The nearest of those that show most.
    private float FindBetterView()
    {
        var unseen = CountUnseen(yRotation, 0);
        var (best, least) = (yRotation, unseen);
        foreach (var foe in Foes)
        {
            var (yaw, hidden, shown) = Look(foe);
            Try(yaw + hidden + Spare);
            Try(yaw - hidden - Spare);
            Try(yaw + shown - Spare);
            Try(yaw - shown + Spare);
        }
        return best;

        void Try(float view)
        {
            var size = MathF.Abs(Angles.Difference(yRotation, view));
            if (unseen < Nobody && size > FarthestTurn)
                return;
            var count = CountUnseen(view, LeastSpare);
            if (count < least || count == least && count < unseen && size < MathF.Abs(Angles.Difference(yRotation, best)))
                (best, least) = (view, count);
        }
    }

    // If it looked there.
    private int CountUnseen(float view, float spare)
    {
        var (count, isAnybodyShown) = (0, false);
        foreach (var foe in Foes)
        {
            var (yaw, hidden, shown) = Look(foe);
            var aside = MathF.Abs(Angles.Difference(view, yaw));
            if (aside < hidden + spare || shown >= 180 - Covering && aside > shown - spare)
                count++;
            isAnybodyShown |= aside <= shown && (!HasJustRolled || foe == Foes[0]);
        }
        return isAnybodyShown ? count : Nobody;
    }

    // Where the view would have him right behind the target, and between how many degrees from there he is seen beside it.
    private (float Yaw, float Hidden, float Shown) Look(Transform foe)
    {
        var way = foe.Position - target!.Position;
        var distance = MathF.Max(way.Length(), 0.1f);
        var yaw = (MathF.Atan2(way.X, way.Z) + MathF.Atan(aside)) * 180 / MathF.PI;
        // The farther he is, the fewer degrees bring him out from behind the target, and out of the picture.
        var hidden = Hidden * MathF.Min((1 + SeenFrom / distance) / (1 + SeenFrom / Near), 1);
        var sine = SeenFrom * MathF.Sin(MostRoom * MathF.PI / 180) / distance;
        var shown = distance > FarthestShown ? 180 : sine < 1 ? MostRoom + MathF.Asin(sine) * 180 / MathF.PI : 180 - Covering;
        return (yaw, hidden, shown);
    }
}
