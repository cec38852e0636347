using Engine.Space;

namespace Play;

/// <summary>Where chance leads in the countryside, as long as one can walk there from the village.</summary>
internal static class Anywhere
{
    private const float Farthest = 210;

    private static readonly Vector3 village = new(112, 5.7f, 110.5f);
    private static readonly Route way = new();

    public static Vector3 Find(Random random)
    {
        while (true)
        {
            var place = village + new Vector3((float)random.NextDouble() * 2 - 1, 0, (float)random.NextDouble() * 2 - 1) * Farthest;
            if (Physics.Raycast(place with { Y = 80 }, -Vector3.UnitY, 100, out var ground, GameInstance.Singleton.GetGameEntityGroundDetectionLayerMask(), Triggers.Ignore)
                && Navigation.NearestPoint(ground.Point, 1, out var near)
                && IsReached(near))
                return near;
        }
    }

    /// <summary>Houses are hollow: inside there is ground, too.</summary>
    public static bool IsReached(Vector3 place) => Navigation.FindRoute(village, place, way) && way.Status == RouteStatus.Complete;
}
