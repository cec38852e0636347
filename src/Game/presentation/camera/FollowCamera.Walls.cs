using Engine.Pictures;
using Engine.Space;

namespace Torvane;

// Before walls, and through them where there is no room before them.
public partial class FollowCamera
{
    private const float HighestRoof = 5;
    private const float RoomBehind = 1.5f;
    private const float LeastRoomBehind = 0.1f;
    private const float ReturnSpeed = 2.5f; // or he would be large and small with each step past posts and banks
    private const float ReturnShare = 0.55f; // of the distance, each second: from near, each metre changes more
    private const float NearingSpeed = 15;
    private const float EasingSpeed = 3.3f; // before anything is between
    private const float SlideSpeed = 5;

    // Degrees to each side in which corners are felt before they come between.
    private const float FirstFeeler = 9;
    private const float LastFeeler = 27;

    // Seconds that its target needs to get there.
    private const float AheadStep = 0.25f;
    private const float FarthestAhead = 0.75f;
    private const float LeastSpeed = 1; // metres a second
    private const float FastestRun = 15; // else it has been put elsewhere

    private const float HighestStep = 1.2f;
    private const float HighestStone = 0.25f;

    private const float EdgeOfPicture = 36; // degrees
    private const float FootOfPicture = 26;
    private const float WithinPicture = 28;
    private const float RoomAtEdge = 1.8f;
    private const float WidthAtEdge = 0.4f;

    // Degrees; farther down one would see nothing but the ground.
    private const float SteepestRise = 24;
    private const float RoomBeforeSlope = 0.7f; // as a share of the distance

    private const float HighestStall = 2;
    private const float WidestStall = 3.5f;
    private const float BeforeLens = 1.2f;

    // Something large has vanished before the camera is in it.
    private const float FadingRoom = 0.4f;

    // Seconds, or it would come and go with each step along a wall.
    private const double LeastPassing = 0.7;

    private const float HighestFence = 4.5f;

    // With less room a rock or a fence goes, and behind a fighter it comes back with some more. A house would be missed: it goes only if it
    // leaves so little room that one would see nothing but a back.
    private const float FightRoom = 0.65f; // of the distance
    private const float FightRoomAgain = 0.8f;
    private const float LeastRoomBeforeHouse = 2.6f; // metres
    private const float LeastGain = 1; // metres

    // Whoever stands at a stall talks to its merchant, and a side with room has been looked for.
    private const float LeastRoomInTalk = 2;

    private static readonly Hit[] met = new Hit[8];

    public bool enableWallHitSpring;
    public int wallHitLayerMask = Physics.AllLayers;
    public Triggers wallHitQueryTriggerInteraction = Triggers.Ignore;
    public float minDistanceFromPlayer = 1.8f;

    /// <summary>Layers of houses that one can enter. Whoever stands under their roof is seen from outside.</summary>
    public int roofLayerMask;

    /// <summary>How near a wall beside the target pushes the view away from it.</summary>
    public float roomAside;

    /// <summary>Whoever fights sees it from afar, also with his back to a wall.</summary>
    protected bool keepsDistance;

    /// <summary>It has chosen a place with room around it. Who talks doesn't walk past corners.</summary>
    protected bool hasChosenPlace;

    private float reach = float.PositiveInfinity;
    private float unhindered; // where there are no walls
    private float taken = float.NegativeInfinity; // by walls
    private Vector3 lastShown;
    private float slide;
    private float rise;
    private GameObject? gone;

    /// <summary>One of two who talk stands in it. Before or behind its wall no view would show both.</summary>
    protected GameObject? dividing;

    private GameObject? passed;
    private double passedUntil;

    /// <summary>Metres from which the target is seen.</summary>
    protected float SeenFrom => Math.Min(zoomDistance, reach);

    private Vector3 StayBeforeWalls(Vector3 wanted, Quaternion rotation)
    {
        var walls = wallHitLayerMask;
        if (roofLayerMask != 0 && !Physics.Raycast(targetPosition, Vector3.UnitY, HighestRoof, out _, roofLayerMask, Triggers.Ignore))
            walls |= roofLayerMask;
        if (roomAside > 0 && !isShoulderViewEnabled)
            wanted += SlideFromWalls(wanted, rotation, walls);
        var way = wanted - targetPosition;
        var (back, length) = (way.Normalized(), way.Length());
        slope = null;
        var room = FindRoomInFight(back, length, walls, out var wall);
        if (Time.Now < passedUntil)
            room = Math.Max(room, reach - NearingSpeed * Time.Delta); // before it is seen again
        // It comes near before a corner is between and goes away gently, or the picture would jump each time.
        var free = isShoulderViewEnabled || hasChosenPlace ? length : FeelCorners(back, length, walls);
        var nearing = EasingSpeed;
        if (slope is not null && FindRoomOverSlope(way, slope) is var overSlope && overSlope < free)
            (free, nearing) = (overSlope, ReturnSpeed);
        taken += Math.Min(0, length - unhindered);
        taken = length - free > taken
            ? Math.Min(length - free, taken + nearing * Time.Delta)
            : Math.Max(length - free, taken - Math.Min(ReturnSpeed, Math.Max(reach, minDistanceFromPlayer) * ReturnShare) * Time.Delta);
        taken = Math.Max(taken, length - room);
        (reach, unhindered) = (length - taken, length);
        targetCamera.Passed = dividing ?? gone ?? (wall is not null && reach < minDistanceFromPlayer + FadingRoom ? FindPassable(wall) : null);
        if (wall is null || targetCamera.Passed is not null || reach >= minDistanceFromPlayer)
        {
            var place = reach < length || length < minDistanceFromPlayer ? targetPosition + back * Math.Max(reach, minDistanceFromPlayer) : wanted;
            targetCamera.Passed ??= FindStallAround(place, back) ?? FindWallBeforeFoe(place, walls) ?? FindWallAtSide(place, rotation, walls);
            return place;
        }
        // Right before a slope one looks over the target's head, not into it.
        var distance = Math.Max(reach, LeastRoomBehind);
        return targetPosition + back * distance + Vector3.UnitY * (Math.Max(0, RoomBehind - distance) * 0.4f);
    }

    /// <summary>Whoever looks for another place sees what has gone.</summary>
    protected void BringBack() => gone = null;

    // What has gone stays away, also after a fight, until the camera has left it, or the view would jump.
    private float FindRoomInFight(Vector3 back, float length, int walls, out Collider? wall)
    {
        var last = gone;
        gone = null;
        var room = FindRoom(targetPosition, back, length, walls, out wall, goesOverGround: GoesOverGround);
        if (wall is null || FindPassable(wall) is not { } thing || room >= FindLeastRoom(wall, thing == last, length))
            return room;
        gone = thing;
        var past = FindRoom(targetPosition, back, length, walls, out var next, goesOverGround: GoesOverGround);
        if (past < room + LeastGain)
        {
            gone = null;
            return room;
        }
        wall = next;
        return past;
    }

    private float FindLeastRoom(Collider wall, bool hasGone, float length)
    {
        if (targetCamera.ShowsFaces)
            return LeastRoomInTalk;
        if (hasGone)
            return keepsDistance ? length * FightRoomAgain : length;
        return IsRockOrFence(wall) ? length * FightRoom : LeastRoomBeforeHouse;
    }

    // The farther aside, the less it counts.
    private float FeelCorners(Vector3 back, float length, int walls)
    {
        var free = length;
        for (var angle = FirstFeeler; angle <= LastFeeler; angle += FirstFeeler)
        {
            for (var side = -1; side <= 1; side += 2)
            {
                var room = FindRoom(Vector3.Transform(back, Angles.FromEuler(0, side * angle, 0)), length, walls, out var wall);
                if (wall is not null and not TerrainCollider)
                    free = Math.Min(free, Numbers.Lerp(Math.Max(room, minDistanceFromPlayer), length, angle / (LastFeeler + FirstFeeler)));
            }
        }
        return FeelWayOn(back, free, length, walls);
    }

    // Who runs past a house would be behind its corner before the camera has come near.
    private float FeelWayOn(Vector3 back, float free, float length, int walls)
    {
        var way = shown - lastShown;
        lastShown = shown;
        var speed = way.Length() / Math.Max(Time.Delta, LeastDistance);
        if (speed is < LeastSpeed or > FastestRun)
            return free;
        way = way.Normalized();
        var farthest = FindRoom(way, speed * FarthestAhead, walls, out _);
        for (var ahead = AheadStep; ahead <= FarthestAhead && ahead * speed <= farthest; ahead += AheadStep)
        {
            var room = FindRoom(targetPosition + way * (speed * ahead), back, length, walls, out var wall);
            if (wall is not null and not TerrainCollider)
                free = Math.Min(free, Numbers.Lerp(Math.Max(room, minDistanceFromPlayer), length, (ahead - AheadStep) / FarthestAhead));
        }
        return free;
    }

    private GameObject? KeepPassing(GameObject? found)
    {
        if (found is not null)
            (passed, passedUntil) = (found, Time.Now + LeastPassing);
        return Time.Now < passedUntil && passed.Exists() ? passed : null;
    }

    // With a slope right behind the target one looks down on it from farther up, or it would fill the picture.
    private float RiseBeforeSlope(Quaternion rotation)
    {
        var back = -Vector3.Transform(Vector3.UnitZ, rotation) with { Y = 0 }; // who looks up has the level ground behind him
        var room = FindRoom(back.Normalized(), zoomDistance, wallHitLayerMask, out var wall);
        var wanted = wall is TerrainCollider ? SteepestRise * Math.Max(0, 1 - room / (zoomDistance * RoomBeforeSlope)) : 0;
        rise += (wanted - rise) * Math.Min(1, SlideSpeed * Time.Delta);
        return rise;
    }

    private Vector3 SlideFromWalls(Vector3 unmoved, Quaternion rotation, int walls)
    {
        var right = Vector3.Transform(Vector3.UnitX, rotation);
        var way = unmoved - targetPosition;
        var lens = targetPosition + way.Normalized() * Math.Min(reach, way.Length()) + right * slide;
        var besideTarget = FindRoom(right, roomAside, walls, out _) - FindRoom(-right, roomAside, walls, out _);
        var besideLens = FindRoomAtEdge(lens, rotation, EdgeOfPicture, walls) - FindRoomAtEdge(lens, rotation, -EdgeOfPicture, walls);
        var wanted = hasChosenPlace ? 0 : (MathF.Abs(besideLens) > MathF.Abs(besideTarget) ? besideLens : besideTarget) / 2;
        slide += (wanted - slide) * Math.Min(1, SlideSpeed * Time.Delta);
        return right * slide;
    }

    /// <summary>Metres that are missing at both sides of the picture and at its foot.</summary>
    protected float FindCovered(Vector3 lens, Quaternion rotation)
    {
        var walls = wallHitLayerMask | roofLayerMask;
        return 3 * RoomAtEdge
            - FindRoomAtEdge(lens, rotation, EdgeOfPicture, walls)
            - FindRoomAtEdge(lens, rotation, -EdgeOfPicture, walls)
            - FindRoomAtEdge(lens, rotation, 0, walls, FootOfPicture);
    }

    // A leg of something large beside the lens would cut off a side of the picture.
    private float FindRoomAtEdge(Vector3 lens, Quaternion rotation, float degrees, int walls, float down = 0)
    {
        var way = Vector3.Transform(Vector3.Transform(Vector3.UnitZ, Angles.FromEuler(down, degrees, 0)), rotation);
        var room = FindRoom(lens, way, RoomAtEdge, walls, out var wall, WidthAtEdge);
        return wall is TerrainCollider ? RoomAtEdge : room;
    }

    private float FindRoom(Vector3 way, float length, int walls, out Collider? wall) => FindRoom(targetPosition, way, length, walls, out wall);

    /// <param name="goesOverGround">Notes the ground there and looks what stands behind it.</param>
    protected float FindRoom(Vector3 from, Vector3 way, float length, int walls, out Collider? wall, float leastSize = 0, bool goesOverGround = false)
    {
        var size = Math.Max(targetCamera.Near * 1.6f, leastSize); // nearer, the picture's corners would cut into a wall and show what lies behind
        var yielding = targetCamera.YieldingLayers & ~(walls | roofLayerMask);
        var count = Physics.SphereCast(from, size, way, length, met, walls | yielding, wallHitQueryTriggerInteraction);
        wall = null;
        for (var i = 0; i < count && met[i].Distance < length; i++)
        {
            var found = met[i].Collider;
            if (goesOverGround && found is TerrainCollider { Terrain: { } ground })
            {
                slope = ground;
                if (FindRoomBeforeRock(from, way, length, ground) is { } beforeRock)
                    (wall, length) = (found, Math.Max(beforeRock - size, 0));
                continue;
            }
            if ((yielding >> found.GameObject.Layer & 1) != 0 && !StaysBefore(found, yielding))
                continue;
            if (dividing is not null && found.Transform.IsWithin(dividing.Transform))
                continue;
            if (gone is not null && (found.Transform.IsWithin(gone.Transform) || found.GameObject.Get<ModelView>() is { } thing && !Sightline.IsWall(thing)))
                continue;
            wall = found;
            return met[i].Distance;
        }
        return length;
    }

    // Rocks stand before their slopes, so the way into one may begin in the ground.
    private static float? FindRoomBeforeRock(Vector3 from, Vector3 way, float length, Terrain land)
    {
        const float step = 0.25f;
        for (var away = step; away < length + step; away += step)
        {
            if (!IsInRock(Math.Min(away, length)))
                continue;
            var (free, within) = (away - step, Math.Min(away, length));
            for (var i = 0; i < 5; i++)
            {
                var middle = (free + within) / 2;
                (free, within) = IsInRock(middle) ? (free, middle) : (middle, within);
            }
            return free;
        }
        return null;

        bool IsInRock(float away) => from + way * away is var place && land.RockTopAt(place) > place.Y;
    }

    // What people sit on has its collider below it, on a layer of its own, and never vanishes.
    private static bool StaysBefore(Collider found, int yielding) =>
        found.GameObject.Get<ModelView>() is { } thing
            ? Sightline.IsWall(thing)
            : found.Transform.Parent is { } parent && (yielding >> parent.GameObject.Layer & 1) == 0 && parent.GameObject.Get<ModelView>() is { Mesh.Sway: 0 };

    private bool IsRockOrFence(Collider wall) =>
        TerrainCollider.FindPlant(wall) is not null
        || wall is not TerrainCollider && (roofLayerMask >> wall.GameObject.Layer & 1) == 0 && wall.Bounds.Max.Y - wall.Bounds.Min.Y < HighestFence;

    /// <summary>Between its posts there is room for the camera, but only its roof and goods would be seen.</summary>
    protected GameObject? FindStallAround(Vector3 lens, Vector3 back) => FindStallAround(lens) ?? FindStallAround(lens - back * BeforeLens);

    private GameObject? FindStallAround(Vector3 place) =>
        Physics.Raycast(place, Vector3.UnitY, HighestStall, out var above, wallHitLayerMask | targetCamera.YieldingLayers, Triggers.Ignore)
            && IsSmall(above.Collider)
                ? above.GameObject
                : null;

    private static bool IsSmall(Collider wall) =>
        wall.GameObject.Get<ModelView>() is { Mesh: { } mesh } thing && mesh.Radius * thing.Transform.Scale.Y < WidestStall && Sightline.IsWall(thing);

    // Only if the target itself could see him: nobody strikes through a wall.
    private GameObject? FindWallBeforeFoe(Vector3 place, int walls)
    {
        if (targetCamera.Foe.W < 0.5f)
            return null;
        var foe = targetCamera.Foe.AsVector3();
        return FindWallBetween(place, foe, walls) is { } wall
            && !(targetCamera.ShowsFaces && IsSmall(wall)) // a merchant's stall is glass before his face, and he'd be nobody without it
            && FindWallBetween(targetPosition, foe, walls) is null ? FindPassable(wall) : null;
    }

    // The end of a fence or a rock beside the lens would hide a third of a fight, and a tent that of a way.
    private GameObject? FindWallAtSide(Vector3 place, Quaternion rotation, int walls)
    {
        if (isShoulderViewEnabled)
            return null;
        for (var side = -1; side <= 1; side += 2)
        {
            var way = Vector3.Transform(Vector3.Transform(Vector3.UnitZ, Angles.FromEuler(0, side * WithinPicture, 0)), rotation);
            FindRoom(place, way, RoomAtEdge, walls, out var wall);
            if (wall is not null && (keepsDistance ? IsRockOrFence(wall) : IsSmall(wall)) && FindPassable(wall) is { } thing)
                return thing;
        }
        return null;
    }

    protected Collider? FindWallBetween(Vector3 from, Vector3 to, int walls)
    {
        var way = to - from;
        FindRoom(from, way.Normalized(), way.Length(), walls, out var wall);
        return wall;
    }

    protected GameObject? FindHouseBetween(Vector3 from, Vector3 to)
    {
        dividing = null;
        return FindWallBetween(from, to, wallHitLayerMask | roofLayerMask) is { } wall and not TerrainCollider && !IsRockOrFence(wall) && !IsSmall(wall) ? wall.GameObject : null;
    }

    private GameObject? FindPassable(Collider wall) => wall is TerrainCollider || IsUnderfoot(wall) ? null : TerrainCollider.FindPlant(wall) ?? wall.GameObject;

    private bool IsUnderfoot(Collider wall)
    {
        if (IsUnder(targetPosition, wall))
            return true;
        foreach (var fighter in targetCamera.Shown)
        {
            if (fighter.W > 0.5f && IsUnder(fighter.AsVector3(), wall))
                return true;
        }
        return false;
    }

    // A doorstep isn't missed, a rock or a wall is: whoever stands on it would hang in the air.
    private bool IsUnder(Vector3 body, Collider wall)
    {
        var count = Physics.Raycast(body, -Vector3.UnitY, HighestRoof, met, wallHitLayerMask, Triggers.Ignore);
        if (count == 0 || met[0].Collider != wall)
            return false;
        var lowest = wall.Bounds.Min.Y;
        for (var i = 1; i < count; i++)
        {
            if (met[i].Collider is TerrainCollider)
                lowest = Math.Max(lowest, met[i].Point.Y);
        }
        return met[0].Point.Y > lowest + (TerrainCollider.FindPlant(wall) is null ? HighestStep : HighestStone);
    }
}
