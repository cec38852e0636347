using Engine.Space;

namespace Torvane;

/// <summary>
/// Where somebody can stand who is put somewhere: never in a thing nor closed in by it. An update may have put up something
/// since the place was saved, and whoever calls a friend may sit on a heap of hay.
/// </summary>
public static class StandingPlace
{
    private const float Farthest = 10;
    private const float FarthestWall = 2.5f;
    private const float BetweenTries = 1.5f;
    private const float WayOut = 4;
    private const int Directions = 8;

    private static readonly Vector3 half = new(0.2f, 0.6f, 0.2f);
    private static readonly Vector3 middle = new(0, 0.95f, 0);
    private static readonly Collider[] met = new Collider[1];
    private static readonly Route route = new();

    private static int Solids => GameInstance.Singleton.GetGameEntityGroundDetectionLayerMask();

    /// <summary>The place itself, if there is room.</summary>
    public static Vector3 Find(Vector3 place)
    {
        if (IsFree(place))
            return place;
        for (var away = 0f; away <= Farthest; away += BetweenTries)
        {
            for (var i = 0; i < Directions; i++)
            {
                var way = WayTo(i);
                if (Navigation.NearestPoint(place + way * away, BetweenTries, out var free) && IsFree(free) && LeadsTo(free, place + way * (away + WayOut)))
                    return free;
            }
        }
        return place;
    }

    public static bool IsFree(Vector3 place) =>
        MapPlane.IsFlat || Physics.OverlapBox(place + middle, half, Quaternion.Identity, met, Solids, Triggers.Ignore) == 0 && !IsClosedIn(place);

    // From outside, because one looks through walls from within. Whoever is in his own hut has closed the door himself.
    private static bool IsClosedIn(Vector3 place)
    {
        for (var i = 0; i < Directions; i++)
        {
            if (!Physics.Raycast(place + middle + WayTo(i) * FarthestWall, -WayTo(i), FarthestWall, out var wall, Solids, Triggers.Ignore) || wall.GameObject.GetInParent<BuildingEntity>() is not null)
                return false;
        }
        return true;
    }

    private static bool LeadsTo(Vector3 from, Vector3 to) => Navigation.FindRoute(from, to, route) && route.Status == RouteStatus.Complete;

    private static Vector3 WayTo(int direction)
    {
        var (x, z) = MathF.SinCos(direction * MathF.Tau / Directions);
        return new(x, 0, z);
    }
}
