/*
 * Leads a swimmer to a goal above deep water by way of a low shore. SwimTo queues the landing, if
 * FindLanding has one, and then the goal itself. FindLanding tries points on rings around the goal
 * and uses IsSwimBlocked to keep those that can be swum to in a straight line. NavPaths must exist
 * before SwimTo is called, and the surface is read from s_water[0], which must be filled by then.
 */
using Engine.Space;

namespace Torvane;

// Nobody climbs out of deep water onto a pier: he swims to where the shore is low, and walks from there.
public partial class BuiltInEntityMovementFunctions3D
{
    private const int ShoreSides = 16;
    private const float Bank = 0.5f; // metres above the water

    private const float Neck = 0.25f; // half of what looks out of the water

    private static readonly Hit[] s_inTheWay = new Hit[4];
    private static readonly float[] s_fromPier = [5, 9, 14, 20];
    private static readonly Route s_overLand = new();

    private void SwimTo(Vector3 here, Vector3 goal)
    {
        if (FindLanding(here, goal) is var landing && landing != goal)
            NavPaths!.Enqueue(landing);
        NavPaths!.Enqueue(goal);
    }

    private static Vector3 FindLanding(Vector3 here, Vector3 goal)
    {
        // The goal itself comes back if there is no water 1.5 metres below it or nothing bars the
        // straight way.
        if (!IsInWater(goal - Vector3.UnitY * 1.5f) || !IsSwimBlocked(here, goal))
            return goal;
        var surface = s_water[0].Bounds.Max.Y;
        var (landing, shortest) = (goal, float.PositiveInfinity);
        foreach (var away in s_fromPier)
        {
            for (var side = 0; side < ShoreSides; side++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * side / ShoreSides);
                // Cheap tests come first: a shore whose straight distance alone is no shorter than
                // the best whole way can't win, so no cast or route is spent on it. Swimming 10
                // and walking 25 makes 35 and beats 20 and 18, which make 38.
                if (Navigation.NearestPoint((goal + new Vector3(sin, 0, cos) * away) with { Y = surface }, 1, out var shore)
                    && MathF.Abs(shore.Y - surface) < Bank
                    && Vector3.Distance(here, shore) < shortest
                    && !IsSwimBlocked(here, shore)
                    && Navigation.FindRoute(shore, goal, s_overLand)
                    && s_overLand.Status == RouteStatus.Complete
                    && Vector3.Distance(here, shore) + s_overLand.Length is var length && length < shortest)
                    (landing, shortest) = (shore, length);
            }
        }
        return landing;
    }

    /// <summary>
    /// The sphere glides just above the water, from the surface to half a metre over it, so what
    /// lies wholly beneath doesn't bar the way.
    /// </summary>
    private static bool IsSwimBlocked(Vector3 here, Vector3 to)
    {
        var height = s_water[0].Bounds.Max.Y + Neck;
        var way = (to - here) with { Y = 0 };
        var count = Physics.SphereCast(
            here with { Y = height }, Neck, way.Normalized(), way.Length(), s_inTheWay, GameInstance.Singleton.GetGameEntityGroundDetectionLayerMask(), Triggers.Ignore);
        return count > 0 && s_inTheWay[0].Collider is not TerrainCollider;
    }
}
