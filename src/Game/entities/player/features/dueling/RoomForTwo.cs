using Engine.Space;

namespace Torvane;

/// <summary>
/// Where two can fight: so far apart that a bow is of use, and no farther, on free ground with nothing between them.
/// </summary>
internal static class RoomForTwo
{
    private const float FarEnough = 8;
    private const float TooFar = 10; // each step that a blade has to go is an arrow more
    private const float LongestWay = 9; // within the count-down
    private const float Detour = 1;
    private const float Slope = 10; // half of it up, half down
    private const float Tolerance = 1;
    private const int Sides = 8;
    private const float Edge = 0.1f;
    private const float Village = 25; // metres around which its safe area may matter

    private static readonly Vector3 chest = new(0, 1.2f, 0);

    // Around each, and from the next safe area: a roll into one may lose him the duel. Better little room than none.
    private static readonly (float Apart, float Free, float Unsafe)[] spaces = [(9, 2, 10), (9, 2, 5), (9, 2, Edge), (6.5f, 1, 5), (6.5f, 1, Edge), (5, 0.7f, Edge)];
    private static readonly float[] aside = [0, 3, 5];
    private static readonly float[] fartherAside = [0, 3, 5, 7];
    private static readonly float[] turns = [0, 30, -30, 60, -60, 90];
    private static readonly Route way = new();
    private static readonly Hit[] ground = new Hit[16];

    /// <summary>Where they are, if that is far enough or there is no better place.</summary>
    public static (Vector3 First, Vector3 Second) Find(Vector3 first, Vector3 second)
    {
        var areApart = MapPlane.Along(second - first).Length() is > FarEnough and < TooFar && IsOpen(first, second);
        var (widest, isNearSafety) = (float.PositiveInfinity, SafeArea.IsAt((first + second) / 2, Village));
        foreach (var (apart, free, fromSafety) in spaces)
        {
            if (fromSafety > Edge && !isNearSafety)
                continue;
            if (fromSafety < widest && areApart && !SafeArea.IsAt(first, fromSafety) && !SafeArea.IsAt(second, fromSafety))
                return (first, second);
            widest = fromSafety;
            if (Find(first, second, apart, free, fromSafety) is { } places)
                return places;
        }
        return (first, second);
    }

    private static (Vector3 First, Vector3 Second)? Find(Vector3 first, Vector3 second, float apart, float free, float fromSafety)
    {
        var between = MapPlane.Along(second - first);
        var (middle, ahead) = ((first + second) / 2, between.Length() > 0.1f ? between.Normalized() : Vector3.UnitX);
        foreach (var distance in fromSafety > Edge ? fartherAside : aside)
        {
            for (var side = 0; side < (distance > 0 ? Sides : 1); side++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * side / Sides);
                foreach (var turn in turns)
                {
                    var half = Vector3.Transform(ahead, Angles.FromEuler(0, turn, 0)) * (apart / 2);
                    var place = middle + MapPlane.Across(sin, cos) * distance;
                    if (FindFreeGround(place - half, free, fromSafety) is { } one && FindFreeGround(place + half, free, fromSafety) is { } other
                        && IsNear(first, one, LongestWay) && IsNear(second, other, LongestWay) && IsOpen(one, other))
                        return (one, other);
                }
            }
        }
        return null;
    }

    // Not into safety, where the duel would be over, nor into a brook, nor against a rock, where nobody can step back.
    private static Vector3? FindFreeGround(Vector3 wanted, float free, float fromSafety)
    {
        if (SafeArea.IsAt(wanted, fromSafety))
            return null;
        if (!Navigation.NearestPoint(PhysicUtils.FindGroundedPosition(wanted, ground, Slope, GameInstance.Singleton.GetGameEntityGroundDetectionLayerMask()), Tolerance, out var place) || SafeArea.IsAt(place) || BuiltInEntityMovementFunctions3D.IsInWater(place))
            return null;
        for (var side = 0; side < Sides; side++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * side / Sides);
            if (!Navigation.NearestPoint(place + MapPlane.Across(sin, cos) * free, Tolerance, out var beside) || MapPlane.Along(beside - place).Length() < free / 2)
                return null;
        }
        return place;
    }

    private static bool IsOpen(Vector3 one, Vector3 other) =>
        !Physics.Raycast(
            one + chest, (other - one).Normalized(), Vector3.Distance(one, other), out _, GameInstance.Singleton.GetGameEntityGroundDetectionLayerMask(), Triggers.Ignore)
        && IsNear(one, other, float.PositiveInfinity);

    private static bool IsNear(Vector3 from, Vector3 to, float longest) =>
        Vector3.Distance(from, to) < longest
        && Navigation.FindRoute(from, to, way)
        && way.Status == RouteStatus.Complete
        && way.Length < MathF.Min(longest, Vector3.Distance(from, to) + Detour);
}
