using System.Diagnostics;
using Desktop;
using Engine;
using Engine.Devices;
using Engine.Pictures;
using Torvane;

/// <summary>The countryside as a player sees it, drawn into few pixels: what gathering, shadows and corners cost.</summary>
public sealed class PictureBenchmark : IBenchmark
{
    private const float EyeHeight = 2.5f;

    public string Name => "picture";

    public bool Run()
    {
        MainLoop.Reset();
        Screen.Report(1280, 720);
        if (!Window.OpenSmall("picture", 320, 180))
        {
            Console.WriteLine("   not drawn: there is no display");
            return true;
        }
        GameInstance.CurrentState = AppState.InitialGame;
        Assets.Instantiate("GameInstance");
        while (GameInstance.CurrentState != AppState.Home)
            MainLoop.Step(0.01);
        Assets.Instantiate("Daylight");
        var start = Stopwatch.GetTimestamp();
        var terrain = Assets.Load<Terrain>("Terrain/Countryside")!;
        new GameObject("Ground").Add<TerrainView>().Terrain = terrain;
        Console.WriteLine($"   the ground with all that grows on it: {Stopwatch.GetElapsedTime(start).TotalMilliseconds:F0} ms");
        foreach (var place in (string[])["Village", "Stable", "Wilds", "Camp", "Inhabitants", "Sights", "Waysides", "EastCountry", "EastGatherings", "WestCountry", "WestGatherings", "LivelyLand"])
            Assets.Instantiate($"Places/{place}");
        var camera = new GameObject("Camera").Add<Camera>();
        for (var i = 0; i < 80; i++)
            MainLoop.Step(0.1); // until smoke has risen: it takes more room for a while
        var isQuick = true;
        isQuick &= Look("over the bridge to the camp", -10, -10, 45);
        isQuick &= Look("through the wood", 60, -40, 80);
        Window.Close();
        return isQuick;

        bool Look(string what, float x, float z, float yaw)
        {
            camera.Transform.Position = new(x, terrain.HeightAt(x, z) + EyeHeight, z);
            camera.Transform.Euler = new(8, yaw, 0);
            MainLoop.Step(0.01);
            var drawn = Window.TrianglesDrawn;
            MainLoop.Step(0.01);
            drawn = Window.TrianglesDrawn - drawn;
            var time = Measure.Microseconds(() => MainLoop.Step(0.01), 100);
            var bytes = Measure.Bytes(() => MainLoop.Step(0.01), 50);
            Console.WriteLine($"   {what}: {drawn / 1000} thousand triangles with shadows, {time / 1000:F1} ms, allocated a frame: {bytes:F0} bytes");
            return bytes < 1000;
        }
    }
}
