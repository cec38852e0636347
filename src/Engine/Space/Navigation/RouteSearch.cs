using System.Numerics;

namespace Engine.Space;

/// <summary>Finds the regions that lead to a target, then pulls the way through them straight.</summary>
internal static class RouteSearch
{
    private const int MostRegions = 20_000;

    /// <summary>After so many without an end, it is time to ask whether the target stands on its own, such as on a roof.</summary>
    private const int PatientRegions = 300;

    private static readonly HashSet<NavRegion> island = [];
    private static readonly Queue<NavRegion> shores = new();
    private static readonly PriorityQueue<NavRegion, float> open = new();
    private static readonly List<NavPortal> gates = [];
    private static int search;
    private static readonly List<ShunnedPlace> none = [];
    private static List<ShunnedPlace> shunned = none;

    public static void Find(in NavPlace from, in NavPlace to, Route route)
    {
        var end = FindRegions(from, to.Region, to.Point, route.Shunned);
        if (end != to.Region && route.Shunned.Count > 0)
        {
            // Either the way around was too long to be found, or nobody gets there: then it leads around to where the way ends.
            end = FindRegions(from, to.Region, to.Point, none);
            if (end != to.Region && FindRegions(from, end, NearestIn(end, to.Point), route.Shunned) != end)
                end = FindRegions(from, to.Region, to.Point, none);
        }
        route.Status = end == to.Region ? RouteStatus.Complete : RouteStatus.Partial;
        var target = route.Status == RouteStatus.Complete ? to.Point : NearestIn(end, to.Point);
        gates.Clear();
        gates.Add(new NavPortal(end, target, target));
        for (var region = end; region.CameFrom is { } before; region = before)
            gates.Add(LeaveOutShunned(before.Portals[region.CameThrough], region.Entry));
        gates.Reverse();
        Pull(from.Point, route.Corners);
        open.Clear();
        gates.Clear();
    }

    /// <summary>The region of the target, or the one nearest to it that can be reached.</summary>
    private static NavRegion FindRegions(in NavPlace from, NavRegion last, Vector3 target, List<ShunnedPlace> around)
    {
        search++;
        open.Clear();
        shunned = around;
        var start = from.Region;
        (start.Search, start.Way, start.Entry, start.CameFrom, start.IsDone) = (search, 0, from.Point, null, false);
        open.Enqueue(start, 0);
        var (nearest, leastApart) = (start, float.MaxValue);
        var farthest = float.MaxValue;
        for (var count = 0; count < MostRegions && open.TryDequeue(out var region, out var way); count++)
        {
            if (region == last)
                return region;
            if (count == PatientRegions && IsOnIsland(last))
                farthest = Vector3.Distance(from.Point, target) * 2 + 20;
            if (way > farthest)
                break;
            if (region.IsDone)
                continue;
            region.IsDone = true;
            var apart = Vector3.DistanceSquared(NearestIn(region, target), target);
            if (apart < leastApart)
                (nearest, leastApart) = (region, apart);
            NavMap.JoinedAt(region.Tile.X, region.Tile.Z, region.Tile.Margin);
            for (var i = 0; i < region.Portals.Length; i++)
                Consider(region, i, target);
        }
        return nearest;
    }

    /// <summary>
    /// Finds the ground beside somebody who has got onto something small, such as a barrel. Beside it there may be more
    /// of its kind: a carcass has many ribs.
    /// </summary>
    public static bool TryStepDown(Vector3 from, float reach, in NavPlace start, in NavPlace target, out NavPlace ground)
    {
        ground = start;
        var isFound = false;
        while (Explore(ground.Region) && !island.Contains(target.Region))
        {
            isFound = NavPlace.TryFind(from, reach, out ground, island);
            if (!isFound)
                break;
        }
        island.Clear();
        return isFound;
    }

    private static bool IsOnIsland(NavRegion target)
    {
        var isIsland = Explore(target);
        island.Clear();
        return isIsland;
    }

    /// <summary>Gathers the island that a region belongs to; false if there is no end to it.</summary>
    private static bool Explore(NavRegion region)
    {
        island.Add(region);
        shores.Enqueue(region);
        while (island.Count < PatientRegions && shores.TryDequeue(out var shore))
        {
            NavMap.JoinedAt(shore.Tile.X, shore.Tile.Z, shore.Tile.Margin);
            foreach (ref readonly var portal in shore.Portals.AsSpan())
            {
                if (island.Add(portal.To))
                    shores.Enqueue(portal.To);
            }
        }
        shores.Clear();
        return island.Count < PatientRegions;
    }

    private static void Consider(NavRegion region, int index, Vector3 target)
    {
        ref readonly var portal = ref region.Portals[index];
        var next = portal.To;
        var isNew = next.Search != search;
        if (!isNew && next.IsDone)
            return;
        var entry = KeepOut(portal, BestCrossing(portal, region.Entry, target));
        var way = region.Way + region.Cost * Vector3.Distance(region.Entry, entry);
        foreach (var place in shunned)
            way += place.FindCost(region.Entry, entry);
        if (!isNew && way >= next.Way)
            return;
        (next.Search, next.Way, next.Entry, next.CameFrom, next.CameThrough, next.IsDone) = (search, way, entry, region, index, false);
        open.Enqueue(next, way + Vector3.Distance(entry, target));
    }

    // Or the way, pulled straight, would lead through what it goes around.
    private static NavPortal LeaveOutShunned(NavPortal portal, Vector3 crossing)
    {
        foreach (var place in shunned)
        {
            var (isA, isB) = (place.Contains(portal.A), place.Contains(portal.B));
            portal = new NavPortal(portal.To, isA ? crossing : portal.A, isB ? crossing : portal.B);
        }
        return portal;
    }

    private static Vector3 KeepOut(in NavPortal portal, Vector3 crossing)
    {
        foreach (var place in shunned)
        {
            if (place.Contains(crossing))
                crossing = Vector3.DistanceSquared(portal.A, place.Middle) > Vector3.DistanceSquared(portal.B, place.Middle) ? portal.A : portal.B;
        }
        return crossing;
    }

    /// <summary>Where the shortest way from one point over the portal to another goes, like a ray of light.</summary>
    private static Vector3 BestCrossing(in NavPortal portal, Vector3 from, Vector3 to)
    {
        var along = portal.B - portal.A;
        var squared = along.X * along.X + along.Z * along.Z;
        if (squared < 1e-6f)
            return portal.A;
        var isAlongX = MathF.Abs(along.X) > MathF.Abs(along.Z);
        var (fromAcross, toAcross) = isAlongX
            ? (MathF.Abs(from.Z - portal.A.Z), MathF.Abs(to.Z - portal.A.Z))
            : (MathF.Abs(from.X - portal.A.X), MathF.Abs(to.X - portal.A.X));
        var share = fromAcross + toAcross < 1e-6f ? 0.5f : fromAcross / (fromAcross + toAcross);
        var crossing = Vector3.Lerp(from, to, share) - portal.A;
        return portal.A + along * Math.Clamp((crossing.X * along.X + crossing.Z * along.Z) / squared, 0, 1);
    }

    private static Vector3 NearestIn(NavRegion region, Vector3 point)
    {
        var tile = region.Tile;
        var low = tile.Middle(region.Left, region.Front, 0);
        var high = tile.Middle(region.Left + region.Width - 1, region.Front + region.Depth - 1, 0);
        var (x, z) = (Math.Clamp(point.X, low.X, high.X), Math.Clamp(point.Z, low.Z, high.Z));
        var cell = (int)((z - low.Z) / NavTile.CellSize + 0.5f + region.Front) * NavTile.Cells + (int)((x - low.X) / NavTile.CellSize + 0.5f + region.Left);
        for (var floor = tile.FirstFloor[cell]; floor < tile.FirstFloor[cell + 1]; floor++)
        {
            if (tile.Floors[floor].Region == region.Index)
                return new Vector3(x, tile.Floors[floor].Height, z);
        }
        return new Vector3(x, point.Y, z);
    }

    // A funnel from the last corner through the gates gets narrower until one side passes the other; there is a turn.
    private static void Pull(Vector3 start, List<Vector3> corners)
    {
        corners.Clear();
        corners.Add(start);
        var (apex, left, right) = (start, start, start);
        var (leftGate, rightGate) = (0, 0);
        for (var i = 0; i < gates.Count; i++)
        {
            var (_, a, b) = gates[i];
            if (Turn(apex, right, b) >= 0)
            {
                if (IsSame(apex, right) || Turn(apex, left, b) < 0)
                {
                    (right, rightGate) = (b, i);
                }
                else
                {
                    TurnAt(left, leftGate, ref i);
                    continue;
                }
            }
            if (Turn(apex, left, a) <= 0)
            {
                if (IsSame(apex, left) || Turn(apex, right, a) > 0)
                    (left, leftGate) = (a, i);
                else
                    TurnAt(right, rightGate, ref i);
            }
        }
        var end = gates[^1].A;
        if (corners.Count == 1 || !IsSame(corners[^1], end))
            corners.Add(end);

        void TurnAt(Vector3 corner, int gate, ref int i)
        {
            if (!IsSame(corners[^1], corner))
                corners.Add(corner);
            (apex, left, right) = (corner, corner, corner);
            (leftGate, rightGate) = (gate, gate);
            i = gate;
        }
    }

    private static bool IsSame(Vector3 a, Vector3 b) => MathF.Abs(a.X - b.X) < 1e-4f && MathF.Abs(a.Z - b.Z) < 1e-4f;

    /// <summary>Above zero if c lies to the left of the way from a to b.</summary>
    private static float Turn(Vector3 a, Vector3 b, Vector3 c) => (b.X - a.X) * (c.Z - a.Z) - (b.Z - a.Z) * (c.X - a.X);
}
