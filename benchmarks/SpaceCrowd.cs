using System.Numerics;
using Engine;
using Engine.Pictures;
using Engine.Space;

/// <summary>200 movers and 20 triggers that move and change their size, on hilly ground with trees and walls.</summary>
internal static class SpaceCrowd
{
    private const int Most = 2000;

    public static bool Hold()
    {
        MainLoop.Reset();
        var random = new Random(1);
        var terrain = new Terrain { size = new Vector2(200, 200) };
        new GameObject("ground").Add<TerrainCollider>().Terrain = terrain;
        for (var i = 0; i < 1000; i++)
        {
            var item = new GameObject("thing");
            item.Transform.SetPose(Draw(random, terrain), Angles.FromEuler(0, random.Next(360), 0));
            if (i % 2 == 0)
                item.Add<CapsuleCollider>();
            else
                item.Add<BoxCollider>().Size = new Vector3(4, 3, 0.4f);
        }
        for (var i = 0; i < 200; i++)
        {
            var item = new GameObject("mover");
            item.Transform.Position = Draw(random, terrain) + Vector3.UnitY;
            var mover = item.Add<Mover>();
            (mover.Radius, mover.Height, mover.Centre) = (0.3f, 1.8f, new Vector3(0, 0.9f, 0));
            item.Add<Wanderer>().Random = new Random(i);
        }
        for (var i = 0; i < 20; i++)
        {
            var item = new GameObject("area");
            item.Transform.Position = Draw(random, terrain);
            item.Add<SphereCollider>().IsTrigger = true;
            item.Add<Breather>();
        }
        for (var i = 0; i < 500; i++)
            MainLoop.Step(0.02);
        var step = Measure.Microseconds(() => MainLoop.Step(0.02));
        var bytes = Measure.Bytes(() => MainLoop.Step(0.02));
        Console.WriteLine($"   a step: {step:F0} us (at most {Most}), allocated: {bytes} bytes");
        return step <= Most && bytes == 0;
    }

    private static Vector3 Draw(Random random, Terrain terrain)
    {
        var (x, z) = (random.NextSingle() * 160 - 80, random.NextSingle() * 160 - 80);
        return new Vector3(x, terrain.HeightAt(x, z), z);
    }

    private sealed class Wanderer : Component, ITriggerListener
    {
        public Random Random = null!;
        private Mover mover = null!;
        private Vector3 velocity;
        private float falling;

        protected override void OnStarted() => mover = Get<Mover>()!;

        protected override void OnFrame()
        {
            if (velocity == Vector3.Zero || Random.Next(200) == 0)
                velocity = Vector3.Transform(Vector3.UnitZ * 5, Angles.FromEuler(0, Random.Next(360), 0));
            if (MathF.Abs(Transform.Position.X) > 85 || MathF.Abs(Transform.Position.Z) > 85)
                velocity = (-Transform.Position with { Y = 0 }).Normalized() * 5;
            falling = mover.IsGrounded ? 9.6f : falling + 9.81f * Time.Delta;
            mover.Move((velocity - Vector3.UnitY * falling) * Time.Delta);
        }
    }

    private sealed class Breather : Component, ITriggerListener
    {
        private SphereCollider area = null!;
        private float phase;

        protected override void OnStarted() => area = Get<SphereCollider>()!;

        protected override void OnFrame()
        {
            phase += Time.Delta;
            area.Radius = 8 + 4 * MathF.Sin(phase);
            Transform.Position += new Vector3(MathF.Sin(phase), 0, MathF.Cos(phase)) * 0.1f;
        }
    }
}
