using System.Numerics;

namespace Engine.Space;

/// <summary>
/// Ways over walkable ground, for people of ordinary size. The map is made from what stands still in the world, piece by
/// piece when it is first needed, and starts anew with each scene.
/// </summary>
public static class Navigation
{
    /// <summary>How far the ends of a route may be from walkable ground.</summary>
    private const float Reach = 2;

    /// <summary>Wagons have to stop farther from what stands close together.</summary>
    private const float WideReach = 10;

    /// <summary>How far the ground may be from somebody who has climbed onto something that no way leads down from.</summary>
    private const float LongestStepDown = 6;

    /// <summary>Another number whenever known ground has changed, so that whoever is on his way can look again.</summary>
    public static int Version { get; private set; }

    public static bool NearestPoint(Vector3 position, float distance, out Vector3 nearest)
    {
        var found = NavPlace.TryFind(position, distance, out var place);
        nearest = found ? place.Point : position;
        return found;
    }

    /// <summary>The same with so much free ground around it.</summary>
    public static bool NearestPoint(Vector3 position, float distance, float radius, out Vector3 nearest)
    {
        var found = NavPlace.TryFind(position, distance, out var place, margin: ToMargin(radius));
        nearest = found ? place.Point : position;
        return found;
    }

    /// <summary>Whether one could walk straight there, or to so near beside it.</summary>
    public static bool LeadsStraight(Vector3 from, Vector3 to, float distance)
    {
        if (!NavPlace.TryFind(from, Reach, out var place))
            return false;
        place.Walk(to);
        return ((place.Point - to) with { Y = 0 }).Length() <= distance;
    }

    /// <summary>False if there is none, not even a partial one.</summary>
    public static bool FindRoute(Vector3 from, Vector3 to, Route route)
    {
        route.Status = RouteStatus.None;
        route.Corners.Clear();
        if (!NavPlace.TryFind(from, Reach, out var start) || !NavPlace.TryFind(to, Reach, out var end))
            return false;
        RouteSearch.Find(start, end, route);
        if (route.Status == RouteStatus.Partial && RouteSearch.TryStepDown(from, LongestStepDown, start, end, out var ground))
            RouteSearch.Find(ground, end, route);
        return true;
    }

    /// <summary>
    /// The same for a body that is wider than people. It keeps away from what it would run into, so it may begin and end a
    /// little beside the places that were asked for.
    /// </summary>
    public static bool FindRoute(Vector3 from, Vector3 to, Route route, float radius)
    {
        var margin = ToMargin(radius);
        if (margin < 1 || !NavPlace.TryFind(from, WideReach, out var start, margin: margin) || !NavPlace.TryFind(to, WideReach, out var end, margin: margin))
            return FindRoute(from, to, route);
        RouteSearch.Find(start, end, route);
        return true;
    }

    /// <summary>Makes the map of an area now, so that nobody waits for it later. False if it was there.</summary>
    public static bool Prepare(Bounds area) =>
        NavMap.Prepare(NavMap.Tile(area.Min.X), NavMap.Tile(area.Min.Z), NavMap.Tile(area.Max.X), NavMap.Tile(area.Max.Z));

    /// <summary>The same with all around it, so that routes within the area find everything ready.</summary>
    public static bool PrepareRoutes(Bounds area) => Prepare(area with { Size = area.Size + new Vector3(2 * NavTile.Size) });

    /// <summary>To be called when something that stands still came, went or changed.</summary>
    public static void Refresh(Bounds area)
    {
        if (NavMap.Forget(area))
            Version++;
    }

    private static int ToMargin(float radius) => Math.Max(0, (int)MathF.Round((radius - TileBuilder.Radius) / NavTile.CellSize));

    internal static void Reset() => NavMap.Reset();
}
