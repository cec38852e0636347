using System.Numerics;
using Engine;
using Engine.Pictures;
using Engine.Space;

namespace Client;

/// <summary>
/// Where somebody looks who comes to a place. As everybody would, he takes a few steps aside if something stands before
/// the best thing, and he rather stands on a way.
/// </summary>
internal sealed class Prospect(Outdoors around)
{
    private const int Turn = 6;
    private const float AnotherWay = 40;
    private const float EyeHeight = 1.6f;
    private const float EyeBehind = 6;
    private const float EyeAside = 0.9f;
    private const float EyeSize = 0.6f;
    private const float TopOfPicture = 36;
    private const float Downwards = 0.08f; // a slope beside one fills the picture, too
    private const float Upwards = 0.35f; // so does an eave or a beam
    private const int RaysAside = 8;
    private const float Room = 8.5f; // from the eye; what is nearer fills the picture
    private const float RoomAbove = 7; // what stands behind the walker may be tall
    private const float Nearest = 9;
    private const float ClearBeing = 13;
    private const float FullSize = 14;
    private const float CoveredByWalker = 6;
    private const float AboveWalker = 18;
    private const float BesideWalker = 16;
    private const float WalkerWidth = 0.4f;
    private const float HeadWidth = 4; // degrees, with what grows out of it
    private const float FarthestOnHead = 35;
    private const float LeastOnHead = 0.08f; // of the distance: lower things don't show above it
    private const float LargestPost = 0.9f;
    private const float OfSight = 0.8f;
    private const float OfGathering = 1.6f;
    private const float BehindHurdle = 0.8f;
    private const float OfWay = 0.25f;
    private const float SeenByHunters = 6;
    private const float NearHunters = 0.7f;
    private const float StepLength = 3;
    private const float Aside = 12; // nobody goes farther for a better look
    private const float StepWidth = 0.6f;
    private const float Steepest = 0.82f;

    private static readonly Hit[] obstacles = new Hit[1];

    private readonly Gatherings gatherings = new(around);

    /// <summary>
    /// Where to stand, the turn of the view in degrees, and what it is worth: below 1 there is little to see or nobody near.
    /// It looks another way than those already taken.
    /// </summary>
    public (Vector3 Stand, int Yaw, float Worth) Find(Vector3 place, List<int> taken)
    {
        var looks = new List<(float Worth, Vector3 Stand, int Yaw)>();
        foreach (var stand in FindStands(place))
        {
            var safety = FindSafety(stand);
            for (var yaw = 0; yaw < 360; yaw += Turn)
            {
                if (!taken.Exists(other => MathF.Abs(MathF.IEEERemainder(other - yaw, 360)) < AnotherWay))
                    looks.Add((Judge(stand, yaw, isThorough: false) * safety, stand, yaw));
            }
        }
        looks.Sort((one, other) => other.Worth.CompareTo(one.Worth));
        var best = looks[0] with { Worth = float.NegativeInfinity };
        foreach (var look in looks)
        {
            if (look.Worth <= best.Worth)
                break; // a thorough look only finds less
            if (Judge(look.Stand, look.Yaw, isThorough: true) * FindSafety(look.Stand) is var worth && worth > best.Worth)
                best = look with { Worth = worth };
        }
        return (best.Stand, best.Yaw, best.Worth);
    }

    /// <summary>Where to come from, so that one ends at the place and doesn't run into anybody. The straighter the better.</summary>
    public Vector3 FindStart(Vector3 stand, int yaw, float length)
    {
        for (var aside = 20; aside < 120; aside += 20) // nobody is to come towards the eye
        {
            if (!IsBarred(stand, yaw + 180 + aside, length) && FindStep(stand, yaw + 180 + aside, length) is { } left)
                return left;
            if (!IsBarred(stand, yaw + 180 - aside, length) && FindStep(stand, yaw + 180 - aside, length) is { } right)
                return right;
        }
        return stand;
    }

    // Wherever a few steps lead, also round what stands in the way; people let him through.
    private List<Vector3> FindStands(Vector3 place)
    {
        var stands = new List<Vector3> { place };
        var seen = new HashSet<(int, int)> { (0, 0) };
        for (var i = 0; i < stands.Count; i++)
        {
            for (var yaw = 0; yaw < 360; yaw += 45)
            {
                var length = yaw % 90 == 0 ? StepLength : StepLength * MathF.Sqrt(2);
                var next = stands[i] + Ahead(yaw) * length - place;
                var cell = ((int)MathF.Round(next.X / StepLength), (int)MathF.Round(next.Z / StepLength));
                if (new Vector2(next.X, next.Z).Length() > Aside || seen.Contains(cell) || FindStep(stands[i], yaw, length) is not { } stand)
                    continue;
                seen.Add(cell);
                stands.Add(stand);
            }
        }
        return stands;
    }

    private Vector3? FindStep(Vector3 from, float yaw, float length)
    {
        var ahead = Ahead(yaw);
        var spot = from + ahead * length;
        spot.Y = around.Terrain.HeightAt(spot.X, spot.Z) + 0.1f;
        if (around.Terrain.FindWater(spot) is { } water && water >= spot.Y || around.Terrain.NormalAt(spot.X, spot.Z).Y < Steepest)
            return null;
        var chest = Vector3.UnitY * 1.2f;
        if (Physics.SphereCast(from + chest, StepWidth, (spot - from).Normalized(), length + StepWidth, obstacles, triggers: Triggers.Ignore) > 0)
            return null;
        return spot;
    }

    private bool IsBarred(Vector3 from, float yaw, float length)
    {
        var ahead = Ahead(yaw);
        foreach (var being in around.Beings)
        {
            var way = (being.Centre - from) with { Y = 0 };
            var along = Vector3.Dot(way, ahead);
            if (along > 0 && Vector3.Distance(way, ahead * Math.Min(along, length + 1)) < StepWidth * 2)
                return true;
        }
        return false;
    }

    // Nobody walks in among wolves to look at something.
    private float FindSafety(Vector3 stand) =>
        around.Hunters.Exists(hunter => Vector3.Distance(hunter, stand) < SeenByHunters) ? NearHunters : 1;

    private float Judge(Vector3 stand, int yaw, bool isThorough)
    {
        var (eye, ahead) = (stand + Vector3.UnitY * EyeHeight, Ahead(yaw));
        if (Physics.SphereCast(eye, EyeSize, -ahead, EyeBehind, obstacles, triggers: Triggers.Ignore) > 0)
            return 0;
        var camera = eye - ahead * EyeBehind + Right(ahead) * EyeAside;
        return FindRoom(camera, yaw) * MathF.Pow(BehindHurdle, CountHurdles(camera, ahead)) * Math.Max(0.1f, FindSight(camera, ahead, isThorough) * OfSight + gatherings.Judge(camera, ahead, isThorough) * OfGathering + FindWay(stand, ahead) * OfWay);
    }

    // A wall, a slope or a bough beside the eye fills half the picture.
    private float FindRoom(Vector3 camera, int yaw)
    {
        var free = 0f;
        for (var aside = -RaysAside; aside <= RaysAside; aside++)
        {
            var way = Ahead(yaw + aside * Gatherings.HalfPicture / RaysAside);
            var isHit = Physics.Raycast(camera, way - Vector3.UnitY * Downwards, Room, out var hit, triggers: Triggers.Ignore)
                || Physics.Raycast(camera, way + Vector3.UnitY * Upwards, RoomAbove, out hit, triggers: Triggers.Ignore);
            free += isHit ? hit.Distance / Room : IsBehindTree(camera, way.Normalized() + Vector3.UnitY * 0.3f, Room) ? 0.6f : 1;
        }
        return MathF.Pow(free / (RaysAside * 2 + 1), 5);
    }

    // The largest that is seen whole counts most.
    private float FindSight(Vector3 camera, Vector3 ahead, bool isThorough)
    {
        var most = 0f;
        foreach (var sight in around.Sights)
        {
            var way = sight.Centre - camera;
            var depth = Vector3.Dot(way, ahead);
            if (depth < Nearest)
                continue;
            var angle = Gatherings.ToDegrees(Vector3.Dot(way, Right(ahead)), depth);
            var besideWalker = MathF.Abs(angle - Gatherings.Walker);
            var half = Gatherings.ToDegrees(sight.HalfWidth, depth);
            var (low, high) = (Gatherings.ToDegrees(way.Y - sight.HalfSize.Y, depth), Gatherings.ToDegrees(way.Y + sight.HalfSize.Y, depth));
            var shown = Math.Clamp((Gatherings.HalfPicture + half - MathF.Abs(angle)) / (2 * half), 0, 1) * Math.Clamp((TopOfPicture - low) / (high - low), 0, 1);
            var worth = sight.Worth * shown * shown * Math.Min(1, Math.Max(half, (high - low) / 2) / FullSize);
            worth *= 1 - Math.Clamp((MathF.Abs(besideWalker - BesideWalker) - half) / Gatherings.HalfPicture, 0, 1);
            if (besideWalker < CoveredByWalker && high < AboveWalker)
                worth *= 0.5f;
            if (worth > most)
                most = Math.Max(most, isThorough ? worth * SeenShare(camera, sight) : worth);
        }
        return most;
    }

    private float SeenShare(Vector3 camera, Outdoors.Body sight)
    {
        var way = sight.Centre - camera;
        var aside = new Vector3(way.Z, 0, -way.X).Normalized() * sight.HalfWidth * 0.6f;
        var up = Vector3.UnitY * sight.HalfSize.Y * 0.6f;
        var seen = (IsSeen(way) ? 1 : 0) + (IsSeen(way + aside) ? 1 : 0) + (IsSeen(way - aside) ? 1 : 0) + (IsSeen(way + up) ? 1 : 0);
        return seen / 4f;

        bool IsSeen(Vector3 way)
        {
            var distance = way.Length() - sight.HalfWidth - 0.5f;
            return !Physics.Raycast(camera, way.Normalized(), distance, out _, triggers: Triggers.Ignore)
                && !IsBehindTree(camera, way.Normalized(), distance);
        }
    }

    private bool IsBehindTree(Vector3 camera, Vector3 ahead, float distance) =>
        around.Trees.Exists(tree => tree.IsBetween(camera, ahead, distance, tree.HalfSize.X));

    private int CountHurdles(Vector3 camera, Vector3 ahead)
    {
        var count = 0;
        foreach (var hurdle in around.Hurdles)
        {
            var way = hurdle.Centre - camera;
            var (depth, aside) = (Vector3.Dot(way, ahead), Vector3.Dot(way, Right(ahead)));
            if (depth is > 0 and < Nearest && MathF.Abs(aside) < depth * 0.8f)
                count += depth < EyeBehind && hurdle.HalfWidth < LargestPost && FromWalker(aside, depth) < hurdle.HalfWidth + WalkerWidth ? 4 : 1; // a post right before the walker
            else if (hurdle.HalfWidth < LargestPost && IsOnHead(hurdle, way, ahead))
                count++;
        }
        foreach (var tree in around.Trees)
        {
            if (IsOnHead(tree, tree.Centre - camera, ahead))
                count++;
        }
        foreach (var being in around.Beings)
        {
            var way = being.Centre - camera;
            var (depth, aside) = (Vector3.Dot(way, ahead), Vector3.Dot(way, Right(ahead)));
            if (depth is > 0 and < EyeBehind && MathF.Abs(aside) < depth + 0.5f)
                count += FromWalker(aside, depth) < WalkerWidth * 2 ? 4 : 2; // somebody's back right before the lens
            else if (depth is >= EyeBehind and < ClearBeing && Gatherings.ToDegrees(FromWalker(aside, depth), depth) < CoveredByWalker)
                count++; // one lump with the walker
        }
        return count;
    }

    private static float FromWalker(float aside, float depth) => MathF.Abs(aside + EyeAside / EyeBehind * depth);

    // A trunk or a post right behind the walker seems to grow out of him.
    private static bool IsOnHead(Outdoors.Body thing, Vector3 way, Vector3 ahead)
    {
        var depth = Vector3.Dot(way, ahead);
        return depth is > EyeBehind and < FarthestOnHead && way.Y + thing.HalfSize.Y > depth * LeastOnHead
            && Gatherings.ToDegrees(FromWalker(Vector3.Dot(way, Right(ahead)), depth), depth) < HeadWidth;
    }

    // How much of the ground before one belongs to a way that leads on.
    private float FindWay(Vector3 stand, Vector3 ahead)
    {
        const int samples = 6;
        var found = 0;
        for (var i = 0; i < samples; i++)
        {
            var spot = stand + ahead * (i * 2.5f - 2);
            foreach (var shape in around.Terrain.shapes)
            {
                if (shape.IsTrodden && shape.IsWithin(new Vector2(spot.X, spot.Z), shape.radius + 0.8f))
                {
                    found++;
                    break;
                }
            }
        }
        return (float)found / samples;
    }

    private static Vector3 Right(Vector3 ahead) => new(ahead.Z, 0, -ahead.X);

    private static Vector3 Ahead(float yaw) => Vector3.Transform(Vector3.UnitZ, Quaternion.CreateFromYawPitchRoll(yaw * MathF.PI / 180, 0, 0));
}
