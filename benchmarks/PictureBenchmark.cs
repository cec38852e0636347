/*
 * Draws two lands in a small window, from two viewpoints each, and prints triangles, time and
 * memory for a frame. Only the memory decides the result. Run steps the game until it reaches the
 * Home state and makes one camera that all views share. Visit then loads a land and places the
 * camera, Look measures, and Visit clears the land away before the next one comes.
 */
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
        Quality.Choose(2); // whatever the machine thinks of it
        // Without a display there is nothing to measure, so the claim counts as held and doesn't
        // fail a run of all benchmarks.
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
        var camera = new GameObject("Camera").Add<Camera>();
        var isQuick = Visit("Countryside", ("over the bridge to the camp", -10, -10, 45), ("through the wood", -70, 60, 80));
        // The &= runs the second visit even if the first one failed, so its figures are printed in
        // any case.
        isQuick &= Visit("Highlands", ("over the lake to New Dawn", 410, 520, 300), ("through the beeches", 350, 610, 200));
        Window.Close();
        return isQuick;

        bool Visit(string land, params (string What, float X, float Z, float Yaw)[] views)
        {
            var start = Stopwatch.GetTimestamp();
            var terrain = Assets.Load<Terrain>($"Terrain/{land}")!;
            var ground = new GameObject("Ground").Add<TerrainView>();
            ground.Terrain = terrain;
            Console.WriteLine($"   {land}, the ground with all that grows on it: {Stopwatch.GetElapsedTime(start).TotalMilliseconds:F0} ms");
            var places = terrain.places.ConvertAll(place => place.Copy());
            var isQuick = true;
            for (var i = 0; i < views.Length; i++)
            {
                camera.Transform.Position = new(views[i].X, terrain.HeightAt(views[i].X, views[i].Z) + EyeHeight, views[i].Z);
                camera.Transform.Euler = new(8, views[i].Yaw, 0);
                // Only the first view of a land waits, for 80 steps of 0.1, which are 8 seconds of
                // game time.
                for (var step = 0; step < 80 && i == 0; step++)
                    MainLoop.Step(0.1); // until smoke has risen: it takes more room for a while
                isQuick &= Look(views[i].What);
            }
            // Without this the first land would still stand there, and be paid for, while the
            // second is measured.
            places.ForEach(place => place.Destroy());
            ground.GameObject.Destroy();
            return isQuick;
        }

        bool Look(string what)
        {
            // This step takes in the new place of the camera. TrianglesDrawn keeps counting up, so
            // the difference across the next step is what one frame draws.
            MainLoop.Step(0.01);
            var drawn = Window.TrianglesDrawn;
            MainLoop.Step(0.01);
            drawn = Window.TrianglesDrawn - drawn;
            var time = Measure.Microseconds(() => MainLoop.Step(0.01), 100);
            var bytes = Measure.Bytes(() => MainLoop.Step(0.01), 50);
            Console.WriteLine($"   {what}: {drawn / 1000} thousand triangles with shadows, {time / 1000:F1} ms, allocated a frame: {bytes:F0} bytes");
            return bytes < 10; // things that are made once and for all may fall into the measured frames
        }
    }
}
