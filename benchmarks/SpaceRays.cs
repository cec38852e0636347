using System.Numerics;
using Engine;
using Engine.Space;
using Jitter2;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

/// <summary>All hits of a ray through 5,000 colliders against the nearest one that the physics library finds.</summary>
internal static class SpaceRays
{
    private const int Colliders = 5000;
    private const int Rays = 1000;

    public static bool Hold()
    {
        MainLoop.Reset();
        var world = new World();
        var random = new Random(1);
        for (var i = 0; i < Colliders; i++)
            Place(world, i, random);
        var rays = new (Vector3 Origin, Vector3 Direction)[Rays];
        foreach (ref var ray in rays.AsSpan())
            ray = (Draw(random, 100, 20), Vector3.Normalize(Draw(random, 1, 0.2f)));

        var hits = new Hit[32];
        var theirs = Measure.Microseconds(() =>
        {
            foreach (var (origin, direction) in rays)
                world.DynamicTree.RayCast(Of(origin), Of(direction), 200, null, null, out _, out _, out _);
        });
        var ours = Measure.Microseconds(() =>
        {
            foreach (var (origin, direction) in rays)
                Physics.Raycast(origin, direction, 200, hits);
        });
        var found = new Collider[32];
        var bytes = Measure.Bytes(() =>
        {
            foreach (var (origin, direction) in rays)
            {
                Physics.Raycast(origin, direction, 200, hits);
                Physics.SphereCast(origin, 0.5f, direction, 50, hits);
                Physics.BoxCast(origin, Vector3.One, Quaternion.Identity, direction, 50, hits);
                if (Physics.OverlapSphere(origin, 5, found) > 0)
                    found[0].ClosestPoint(origin);
            }
        });
        Console.WriteLine($"   allocated by casts and overlaps: {bytes} bytes");
        return Measure.Ratio("1,000 rays", ours, theirs, 1.5) & bytes == 0;
    }

    // The same thing in both worlds.
    private static void Place(World world, int index, Random random)
    {
        var size = new Vector3(0.6f) + Draw(random, 0.8f, 0.8f) / 2;
        var position = Draw(random, 100, 20);
        var yaw = random.NextSingle() * 360;
        var item = new GameObject("item");
        item.Transform.SetPose(position, Angles.FromEuler(0, yaw, 0));
        var body = world.CreateRigidBody();
        body.MotionType = MotionType.Static;
        body.Position = Of(position);
        body.Orientation = JQuaternion.CreateRotationY(yaw * MathF.PI / 180);
        switch (index % 3)
        {
            case 0:
                item.Add<BoxCollider>().Size = size;
                body.AddShape(new BoxShape(Of(size)));
                break;
            case 1:
                item.Add<SphereCollider>().Radius = size.X / 2;
                body.AddShape(new SphereShape(size.X / 2));
                break;
            default:
                var capsule = item.Add<CapsuleCollider>();
                (capsule.Radius, capsule.Height) = (size.X / 2, size.X + size.Y);
                body.AddShape(new CapsuleShape(size.X / 2, size.Y));
                break;
        }
    }

    private static Vector3 Draw(Random random, float wide, float high) =>
        new((random.NextSingle() * 2 - 1) * wide, (random.NextSingle() * 2 - 1) * high, (random.NextSingle() * 2 - 1) * wide);

    private static JVector Of(Vector3 vector) => new(vector.X, vector.Y, vector.Z);
}
