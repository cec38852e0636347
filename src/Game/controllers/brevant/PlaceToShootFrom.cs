using Engine.Space;

namespace Torvane;

/// <summary>A step or two from a trunk that stands in an archer's line of fire. Farther on he might stand before the next foe.</summary>
internal static class PlaceToShootFrom
{
    private const float HalfOfArrowsWay = 0.2f; // metres to each side, or it would meet the bark
    private const float Tolerance = 0.5f;

    private static readonly float[] steps = [0.7f, 1.3f, 2, 2.7f];
    private static readonly float[] sides = [75, -75, 40, -40, 0, 110, -110, 150, -150]; // degrees from the way to his foe
    private static readonly Route way = new();

    public static Vector3? Find(BasePlayerCharacterEntity archer, bool isLeftHand, BaseCharacterEntity foe, Predicate<Vector3> isShunned)
    {
        var here = archer.EntityTransform.Position;
        var hand = archer.MissileDamageTransform.Position - here;
        var aim = foe.OpponentAimTransform.Position;
        var ahead = MapPlane.Along(aim - here).Normalized();
        var aside = Vector3.Cross(ahead, Vector3.UnitY) * HalfOfArrowsWay;
        foreach (var step in steps)
        {
            foreach (var side in sides)
            {
                var wanted = here + Vector3.Transform(ahead, Angles.FromEuler(0, side, 0)) * step;
                if (Navigation.NearestPoint(wanted, Tolerance, out var place)
                    && LineOfFire.FindStart(archer, isLeftHand, place + hand + aside, aim + aside, foe) is not null
                    && LineOfFire.FindStart(archer, isLeftHand, place + hand - aside, aim - aside, foe) is not null
                    && !isShunned(place)
                    && Navigation.FindRoute(here, place, way)
                    && way.Status == RouteStatus.Complete
                    && way.Length < step + 1)
                    return place;
            }
        }
        return null;
    }
}
