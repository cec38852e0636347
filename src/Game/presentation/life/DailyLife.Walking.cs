/*
 * Moves a body on its feet, frame by frame: Walk takes it from stop to stop along a way, and
 * MakeRoom lets one that stays in its place step aside and come back. Both decide first whether he
 * may move, then tell SetWalking, which changes the clip, and Step, which turns and shifts him.
 * Nothing is planned ahead; what carries over to the next frame is next, step, isWalking, isAway
 * and the two timers. They count on OnFrame having checked that there is a task, a view and a
 * player.
 */
using Engine.Pictures;

namespace Torvane;

public sealed partial class DailyLife
{
    private const float Politeness = 1.6f;
    private const float Touch = 1;
    private const float Hurry = 2.5f;
    private const float Stride = 0.4f; // of each foot
    private const float Patience = 2;
    private const float RoomForTalk = 3;
    private const float Past = 2; // whoever is nearer already had better go on
    private const float RoomForFight = 7;
    private const float RoomToSpare = 2;
    private const float FarthestFlight = 10; // there may be a house
    private const float SecondsToTurn = 0.35f;

    private Vector2 stand;
    private Quaternion standsTurned;
    private bool isAway;
    /// <summary>
    /// The stop he is heading for; step is the direction in which the stops are counted, 1 out and
    /// -1 back.
    /// </summary>
    private int next;
    private int step = 1;
    private float pausesFor;
    private float waitedFor;
    private bool isWalking;

    private void Walk(DailyTask task)
    {
        pausesFor -= Time.Delta;
        var (place, goal) = (new Vector2(Transform.Position.X, Transform.Position.Z), FindStop(task, next));
        var way = goal - place;
        var player = FindPlayerFrom(place);
        // The lower bound keeps the division below from blowing up when both stand on the same
        // spot.
        if (player.Length() is > 0.01f and < Touch and var near) // he has stopped on the path, or at its end
        {
            SetWalking(task, true);
            Step(task, -player / near);
            return;
        }
        if (IsPerson && PlayersFight.Place is { } fight && LeavesFight(task, new Vector2(fight.X, fight.Z), place, way))
            return;
        var isInTheWay = player.LengthSquared() < Politeness * Politeness && Vector2.Dot(player, way) > 0;
        // Fills while the player blocks him and drains at the same rate. As it may run up to 3,
        // one second beyond his patience, he doesn't stop again at once when the player is briefly
        // out of the way.
        waitedFor = Math.Clamp(waitedFor + (isInTheWay ? Time.Delta : -Time.Delta), 0, Patience + 1);
        if (pausesFor > 0 || isInTheWay && waitedFor < Patience || LeadsThroughTalk(place, way))
        {
            SetWalking(task, false);
            return;
        }
        SetWalking(task, true);
        var distance = way.Length();
        // The first test allows for the length of this frame's step, so that he can't overshoot
        // and turn back for ever: at speed 1.2 and 0.05 s it is 0.11 m. It also keeps way /
        // distance from dividing by zero. The second takes a stop as reached when the player
        // stands on or near it; both vectors start at his place, so their distance is that from
        // player to stop.
        if (distance < task.speed * Time.Delta + 0.05f || isInTheWay && Vector2.Distance(player, way) < Politeness)
        {
            Arrive(task);
            return;
        }
        Step(task, isInTheWay ? FindWayRound(player, way) : way / distance);
    }

    // He would hide a foe, and nobody strolls past two wolves. He goes back the way he came: anywhere else there may be a house.
    private bool LeavesFight(DailyTask task, Vector2 fight, Vector2 place, Vector2 way)
    {
        var (distance, isAhead) = (Vector2.Distance(fight, place), Vector2.Dot(fight - place, way) > 0);
        if (!isAhead || distance > RoomForFight + RoomToSpare)
            return false;
        // The stop he left last, found without changing next, so that he goes on to the same goal
        // after the fight.
        var back = FindStop(task, task.isRound ? (next + task.way.Count - 1) % task.way.Count : next - step) - place;
        // He runs when the fight is nearer than 7 m and stops at 8 m; from there to 9 m he stands
        // and waits. The gap keeps him from starting and stopping at a single border.
        SetWalking(task, distance < RoomForFight + (isWalking ? RoomToSpare / 2 : 0) && back.Length() > 0.1f);
        if (isWalking)
            Step(task, back.Normalized(), Hurry);
        return true;
    }

    // The player sees both from close by, and a stranger would walk through their picture.
    private static bool LeadsThroughTalk(Vector2 place, Vector2 way)
    {
        // Someone nearer than 2 m to the closer talker walks on, since stopping there would leave
        // him in the picture.
        if (Camera.Main is not { Talk: { } pair })
            return false;
        var (one, other) = (FindWay(pair.One), FindWay(pair.Other));
        var nearest = one.LengthSquared() < other.LengthSquared() ? one : other;
        return nearest.Length() is > Past and < RoomForTalk && Vector2.Dot(nearest, way) > 0;

        Vector2 FindWay(Transform talker) => new Vector2(talker.Position.X, talker.Position.Z) - place;
    }

    // A flock lets somebody through, and closes again behind him. People run from a fight and come back after it.
    private void MakeRoom(DailyTask task)
    {
        var place = new Vector2(Transform.Position.X, Transform.Position.Z);
        var (player, back) = (FindPlayerFrom(place), stand - place);
        var (near, distance) = (player.Length(), back.Length());
        var isFrightened = IsPerson && PlayersFight.Place is not null;
        // While he moves, the limit is wider than the one that set him off: 9 m instead of 7 in a
        // fight, 1.6 m instead of 1 otherwise. Else he would flicker between standing and
        // stepping. Someone frightened stops once he is 10 m from his place.
        if (near < (isFrightened ? RoomForFight + (isWalking ? RoomToSpare : 0) : isWalking ? Politeness : Touch) && near > 0.01f && (!isFrightened || distance < FarthestFlight))
        {
            isAway = true;
            SetWalking(task, true, isFrightened ? Hurry : 1);
            Step(task, -player / near, Hurry);
        }
        else if (isAway && !isFrightened && near > Politeness * 2)
        {
            SetWalking(task, distance > 0.1f);
            if (isWalking)
                Step(task, back / distance);
            else
                isAway = !TurnTo(standsTurned);
        }
        else
        {
            SetWalking(task, false);
        }
    }

    /// <summary>
    /// The way has to be of length 1, or the speed is wrong. Yaw 0 looks along z, so a way of (1,
    /// 0) gives 90 degrees.
    /// </summary>
    private void Step(DailyTask task, Vector2 way, float hurry = 1)
    {
        var spot = new Vector2(Transform.Position.X, Transform.Position.Z) + way * (task.speed * hurry * Time.Delta);
        var wanted = FindPose(task, spot, MathF.Atan2(way.X, way.Y) * 180 / MathF.PI);
        TurnTo(wanted);
        // FindSinking compares the ground 0.4 m before and behind him: on a slope of 0.5 that is
        // 0.4 m, and he sinks by 0.16 m.
        Transform.Position = At(spot) - Vector3.UnitY * (task.does.leans || task.does.floats ? 0 : FindSinking(spot, way));
    }

    // Between both feet the slope is as high as he is, and one would tread the air.
    private float FindSinking(Vector2 spot, Vector2 way) =>
        MathF.Abs(FindHeight(spot - way * Stride) - FindHeight(spot + way * Stride)) * 0.4f;

    private bool TurnTo(Quaternion wanted)
    {
        // Capped at 1, so that a long frame ends the turn instead of overshooting.
        Transform.Rotation = Quaternion.Slerp(Transform.Rotation, wanted, Math.Min(1, Time.Delta / SecondsToTurn));
        // A quaternion and its negative are the same rotation, hence the absolute value. The limit
        // lies at about 1.6 degrees.
        return MathF.Abs(Quaternion.Dot(Transform.Rotation, wanted)) > 0.9999f;
    }

    private void Arrive(DailyTask task)
    {
        // A round way has one end, stop 0; any other has two, where he pauses and turns. With four
        // stops he goes 1, 2, 3, 2, 1, 0, 1.
        var isEnd = next == 0 || next == task.way.Count - 1 && !task.isRound;
        if (isEnd)
            pausesFor = task.pause;
        if (task.isRound)
            next = (next + 1) % task.way.Count;
        else
            next += step = isEnd ? next == 0 ? 1 : -1 : step;
        if (isEnd && task.does.walkBack is not null)
            load?.SetActive(step > 0);
    }

    private void SetWalking(DailyTask task, bool walks, float hurry = 1)
    {
        // Called in each frame; without this the clip would start afresh every time.
        if (walks == isWalking)
            return;
        isWalking = walks;
        Play(walks ? step < 0 && task.does.walkBack is { } back ? back : Choose(task.does.walk, task.does.otherWalks) : FindClip(task.does));
        // Plays the clip as fast as he moves, so that the feet don't slide: a speed of 1.5 with a
        // clip made for 1.2 plays at 1.25.
        if (walks && player!.Clip is { Speed: > 0 } clip)
            player.Speed = task.speed * hurry / clip.Speed;
        else
            player!.Speed = haste;
    }

    private static Vector2 FindPlayerFrom(Vector2 place)
    {
        // Farther than any distance tested here, so without a player nobody is in the way.
        if (!GameInstance.PlayingCharacterEntity.Exists())
            return new Vector2(10000, 0);
        var player = GameInstance.PlayingCharacterEntity.Transform.Position;
        return new Vector2(player.X, player.Z) - place;
    }

    // Whoever is in a hurry needn't push, and whoever stands on the path isn't stared at for long.
    private static Vector2 FindWayRound(Vector2 player, Vector2 way)
    {
        // At right angles to the player, on whichever side lies nearer the goal.
        var aside = Vector2.Normalize(new Vector2(player.Y, -player.X));
        return Vector2.Dot(aside, way) < 0 ? -aside : aside;
    }

    private Vector2 FindStop(DailyTask task, int number) => task.FindStop(number, new Vector2(home.X, home.Z), homeYaw);

    private Quaternion FindPose(DailyTask task, Vector2 spot, float yaw) =>
        (task.does.leans && ground is not null ? Angles.FromTo(Vector3.UnitY, ground.NormalAt(spot.X, spot.Y)) : Quaternion.Identity) * Angles.FromEuler(0, yaw, 0);
}
