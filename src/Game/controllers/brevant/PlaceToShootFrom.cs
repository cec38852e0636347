using Engine.Space;

namespace Torvane;

/// <summary>
/// A step or two from a trunk that stands in an archer's line of fire. Only who has been sent to his foe goes farther: there he might stand
/// before the next one.
/// </summary>
internal static class PlaceToShootFrom
{
    private const float HalfOfArrowsWay = 0.2f; // metres to each side, or it would meet the bark
    private const float Tolerance = 0.5f;

    private const int FewSteps = 4;
    private const float Detour = 1.4f; // times as long as straight ahead

    private static readonly float[] steps = [0.7f, 1.3f, 2, 2.7f, 4, 6, 8.5f, 11, 14];
    private static readonly float[] sides = [75, -75, 40, -40, 0, 110, -110, 150, -150]; // degrees from the way to his foe
    private static readonly Route way = new();

    /// <summary>How often one may look: first some steps away, then each time farther. All at once would be felt.</summary>
    public static int Looks => steps.Length - FewSteps + 1;

    /// <param name="look">From 0 on.</param>
    public static Vector3? Find(
        BasePlayerCharacterEntity archer, bool isLeftHand, BaseCharacterEntity foe, Predicate<Vector3> isShunned, Predicate<Vector3>? isTooRisky, int look = 0)
    {
        var here = archer.EntityTransform.Position;
        var hand = archer.MissileDamageTransform.Position - here;
        var aim = foe.OpponentAimTransform.Position;
        var ahead = MapPlane.Along(aim - here).Normalized();
        var aside = Vector3.Cross(ahead, Vector3.UnitY) * HalfOfArrowsWay;
        var reach = archer.GetAttackDistance(isLeftHand) - Tolerance;
        for (var i = look == 0 ? 0 : FewSteps - 1 + look; i < FewSteps + look; i++)
        {
            var step = steps[i];
            foreach (var side in sides)
            {
                var wanted = here + Vector3.Transform(ahead, Angles.FromEuler(0, side, 0)) * step;
                if (Navigation.NearestPoint(wanted, i < FewSteps ? Tolerance : step / 2, out var place)
                    && (i < FewSteps || Vector3.Distance(place, foe.EntityTransform.Position) < reach && !isTooRisky!(place))
                    && LineOfFire.FindStart(archer, isLeftHand, place + hand + aside, aim + aside, foe) is not null
                    && LineOfFire.FindStart(archer, isLeftHand, place + hand - aside, aim - aside, foe) is not null
                    && !isShunned(place)
                    && Navigation.FindRoute(here, place, way)
                    && way.Status == RouteStatus.Complete
                    && way.Length < step * (i < FewSteps ? 1 : Detour) + 1)
                    return place;
            }
        }
        return null;
    }
}
