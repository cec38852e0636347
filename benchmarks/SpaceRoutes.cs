using System.Diagnostics;
using System.Numerics;
using Engine;
using Engine.Space;

/// <summary>Routes right across the crowd's map.</summary>
internal static class SpaceRoutes
{
    public static bool Hold()
    {
        var watch = Stopwatch.StartNew();
        Navigation.Prepare(new Bounds(default, new Vector3(190, 0, 190)));
        Console.WriteLine($"   the map made in {watch.ElapsedMilliseconds} ms");
        var route = new Route();
        var random = new Random(2);
        var ends = new Vector3[101];
        var terrain = Scenes.FindFirst<TerrainCollider>()!.Terrain!;
        foreach (ref var end in ends.AsSpan())
        {
            var (x, z) = (random.Next(-80, 80), random.Next(-80, 80));
            Navigation.NearestPoint(new Vector3(x, terrain.HeightAt(x, z), z), 10, out end);
        }
        var (complete, length) = (0, 0f);
        var search = Measure.Microseconds(Search, 50) / 100;
        var bytes = Measure.Bytes(Search, 10);
        Console.WriteLine($"   a route: {search:F0} us ({length / 100:F0} m, {complete} of 100 complete), allocated: {bytes} bytes");
        return bytes == 0;

        void Search()
        {
            (complete, length) = (0, 0);
            for (var i = 0; i < 100; i++)
            {
                Navigation.FindRoute(ends[i], ends[i + 1], route);
                complete += route.Status == RouteStatus.Complete ? 1 : 0;
                length += route.Length;
            }
        }
    }
}
