/*
 * Finds a straight, nearly level strip of terrain for tests to run along. Find tries a grid of
 * places in eight directions, first with the strict slope and then with the gentler one, and
 * returns the first that passes. IsNear drops strips beside monster areas before IsRoom casts its
 * rays for ground, water, slope and obstacles and asks for a route. If nothing fits, Find throws.
 */
using Engine.Space;

namespace Play;

/// <summary>Somewhere in the land without trees, slopes and water, where beasts run straight ahead.</summary>
internal static class Lane
{
    private const int HalfWidth = 6;
    private const int Step = 1; // no stone lies before his feet
    private const float Low = 0.3f;
    private const float Wide = 4;
    private const float Sight = 6;
    private const float Level = 0.015f; // metres up or down for each ahead
    private const float Gentle = 0.04f;

    /// <summary>
    /// Each route search writes into this one object, so its content only holds until the next.
    /// </summary>
    private static readonly Route way = new();

    /// <param name="isWide">For who doesn't go straight ahead.</param>
    public static (Vector3 Stand, Vector3 Ahead) Find(float length, bool isWide = false)
    {
        var ground = GameInstance.Singleton.GetGameEntityGroundDetectionLayerMask();
        const int places = 40 * 40 * 8;
        var dens = Scenes.FindAll<MonsterSpawnArea>();
        // The number holds direction, x and z: 331 gives 331 % 8 = 3, so 135 degrees, then 41 % 40
        // = 1 and 41 / 40 = 1, so x and z are both 5 m. The second half repeats the grid with the
        // gentler slope.
        for (var place = 0; place < 2 * places; place++)
        {
            var rise = place < places ? Level : Gentle;
            var ahead = Vector3.Transform(Vector3.UnitZ, Angles.FromEuler(0, place % 8 * 45, 0));
            var stand = new Vector3(place / 8 % 40 * 5, 60, place / 8 / 40 % 40 * 5);
            // IsRoom moves stand down to the ground, so IsNear, which needs only the middle of the
            // strip, has to come first.
            if (!Array.Exists(dens, den => IsNear(den, stand + ahead * (length / 2), length / 2)) && IsRoom(ref stand, ahead, length, isWide, rise, ground))
                return (stand, ahead);
        }
        throw new InvalidOperationException("there is no room");
    }

    // Those who live there come back.
    private static bool IsNear(MonsterSpawnArea den, Vector3 middle, float half) =>
        MapPlane.Along(den.Transform.Position - middle).Length() < half + Math.Min(den.randomRadius, Wide) + Sight;

    private static bool IsRoom(ref Vector3 stand, Vector3 ahead, float length, bool isWide, float rise, int ground)
    {
        for (var passed = 0; passed <= length + 2; passed += 2)
        {
            if (!Physics.Raycast(stand + ahead * passed, -Vector3.UnitY, 100, out var hit, ground, Triggers.Ignore)
                || hit.GameObject.Get<TerrainCollider>()?.Terrain is not { } land || land.FindWater(hit.Point) > hit.Point.Y)
                return false;
            // The first hit fixes the start, kept 20 m up so that later rays begin above the land.
            // The height allowed grows with the way: 0.015 * 20 = 0.3 m after 20 m.
            if (passed == 0)
                stand = hit.Point + new Vector3(0, 20, 0);
            else if (MathF.Abs(stand.Y - 20 - hit.Point.Y) > rise * passed)
                return false;
            if (!IsClear(hit.Point, Vector3.Cross(ahead, Vector3.UnitY), isWide ? HalfWidth : Step))
                return false;
        }
        stand.Y -= 20;
        // Nothing may touch a ball of 1 m radius sent along the strip, and a complete route with
        // only two corners is a straight one.
        return Physics.SphereCast(stand + new Vector3(0, 1.8f, 0), 1, ahead, length + 2, new Hit[1], Physics.DefaultLayers, Triggers.Ignore, inside: true) == 0
            && Navigation.FindRoute(stand + ahead * length, stand, way)
            && way is { Status: RouteStatus.Complete, Corners.Count: 2 };
    }

    // Logs and stones lie below what looks ahead. The edge of one that lies lower than the lane stops nobody.
    private static bool IsClear(Vector3 ground, Vector3 aside, int halfWidth)
    {
        for (var i = -halfWidth; i <= halfWidth; i++)
        {
            var above = ground + aside * i + new Vector3(0, 1.5f, 0);
            // What isn't terrain passes only if it lies at least 0.1 m below the lane. Terrain may
            // differ by 0.3 m up to 1 m aside, and by more further out, such as 1.2 m at 4 m.
            if (!Physics.Raycast(above, -Vector3.UnitY, 3, out var hit, Physics.DefaultLayers, Triggers.Ignore)
                || hit.GameObject.Get<TerrainCollider>() is null && hit.Point.Y > ground.Y - 0.1f || MathF.Abs(hit.Point.Y - ground.Y) > Low * MathF.Max(1, MathF.Abs(i)))
                return false;
        }
        return true;
    }
}
