/*
 * Checks the questions asked of Physics: rays, sphere and box casts, overlaps, and the bounds and
 * nearest points of colliders. Tests put colliders into the scene with Place, which the agent and
 * body tests share, and ask at once without a Step, so the answers must reflect the scene as it is
 * at that moment. Casts write into the shared buffer hits and return a count, which Names turns
 * into a string that shows both selection and order. The last test compares thousands of random
 * casts with Jitter2's own sweep.
 */
using System.Numerics;
using Engine.Space;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Engine.Tests.Space;

public class CastTests : EngineTest
{
    private readonly Hit[] hits = new Hit[8];

    /// <summary>
    /// The position is set before the collider is added, but set runs afterwards, so sizes and
    /// triggers are changed on a collider that already exists.
    /// </summary>
    public static T Place<T>(string name, Vector3 at, Action<T>? set = null) where T : Collider, new()
    {
        var item = new GameObject(name);
        item.Transform.Position = at;
        var collider = item.Add<T>();
        set?.Invoke(collider);
        return collider;
    }

    /// <summary>
    /// Reads the shared buffer, so it must be called before the next cast overwrites it. As an
    /// argument, the cast runs first.
    /// </summary>
    private string Names(int count) => string.Join(" ", hits.Take(count).Select(hit => hit.GameObject.Name));

    [Fact]
    public void Nearest_come_first_and_a_full_buffer_keeps_them()
    {
        // Placed out of order, so that the order of the hits can't come from the order of
        // creation.
        foreach (var z in new[] { 9, 3, 15, 6, 12 })
            Place<BoxCollider>($"{z}", new Vector3(0, 0, z));

        Assert.Equal("3 6 9 12 15", Names(Physics.Raycast(default, Vector3.UnitZ, 100, hits)));
        // With room for two, the nearest two have to stay, even if farther ones are found first.
        Assert.Equal(2, Physics.Raycast(default, Vector3.UnitZ, 100, hits.AsSpan(0, 2)));
        Assert.Equal("3 6", Names(2));
        // The direction's length of 7 must not stretch the cast: within 6 it reaches the faces at
        // 2.5 and 5.5, but not the one at 8.5.
        Assert.Equal("3 6", Names(Physics.Raycast(default, Vector3.UnitZ * 7, 6, hits)));
        Assert.Equal("3 6 9 12 15", Names(Physics.SphereCast(default, 0.2f, Vector3.UnitZ, float.PositiveInfinity, hits)));
        Assert.Equal((2.5f, new Vector3(0, 0, 2.5f), -Vector3.UnitZ), Tell(Physics.Raycast(default, Vector3.UnitZ, 100, out var hit), hit));

        // A miss gives zeros, which can't equal the expected distance of 2.5.
        static (float, Vector3, Vector3) Tell(bool found, Hit hit) => found ? (hit.Distance, hit.Point, hit.Normal) : default;
    }

    [Fact]
    public void Layers_triggers_and_the_start_inside_select()
    {
        // The casts start inside this sphere. It is left out unless inside is true, and then comes
        // first.
        Place<SphereCollider>("around", default, ball => ball.Radius = 2);
        Place<BoxCollider>("area", new Vector3(0, 0, 5), box => box.IsTrigger = true);
        Place<BoxCollider>("wall", new Vector3(0, 0, 9)).GameObject.Layer = 3;

        Assert.Equal("area wall", Names(Physics.Raycast(default, Vector3.UnitZ, 100, hits)));
        Assert.Equal("wall", Names(Physics.Raycast(default, Vector3.UnitZ, 100, hits, triggers: Triggers.Ignore)));
        // Layers are chosen by a mask with one bit for each, so layer 3 is 1 << 3.
        Assert.Equal("wall", Names(Physics.Raycast(default, Vector3.UnitZ, 100, hits, 1 << 3)));
        Assert.Equal("around area wall", Names(Physics.Raycast(default, Vector3.UnitZ, 100, hits, inside: true)));
        Assert.Equal("around area wall", Names(Physics.SphereCast(default, 0.1f, Vector3.UnitZ, 100, hits, inside: true)));
        Assert.Equal("area wall", Names(Physics.BoxCast(default, Vector3.One, Quaternion.Identity, Vector3.UnitZ, 100, hits)));
    }

    [Fact]
    public void Moving_asking_and_moving_back_works_within_one_call()
    {
        var parent = new GameObject("parent");
        var box = Place<BoxCollider>("box", new Vector3(0, 0, 5));
        box.Transform.SetParent(parent.Transform);
        Assert.Equal(1, Physics.Raycast(default, Vector3.UnitZ, 10, hits));

        // Only the parent moves; the child's collider has to follow without a step in between.
        parent.Transform.Position = new Vector3(20, 0, 0);
        Assert.Equal(0, Physics.Raycast(default, Vector3.UnitZ, 10, hits));
        Assert.Equal(new Vector3(20, 0, 5), box.Bounds.Centre);
        // The corner nearest to the origin: 20 - 0.5 and 5 - 0.5, while y is already within the
        // box.
        Assert.Equal(new Vector3(19.5f, 0, 4.5f), box.ClosestPoint(default));
        parent.Transform.Position = default;
        Assert.Equal(1, Physics.Raycast(default, Vector3.UnitZ, 10, hits));

        box.Transform.LocalRotation = Angles.FromEuler(0, 45, 0);
        Assert.Equal(MathF.Sqrt(2), box.Bounds.Size.X, 4);
        box.Size = new Vector3(1, 1, 4);
        // Turned by 45 degrees, both sides add to the width: (1 + 4) × √0.5 = 3.54.
        Assert.Equal(5 * MathF.Sqrt(0.5f), box.Bounds.Size.X, 4);
        box.GameObject.Destroy();
        // Destroy alone is enough to take it out of later casts, before any step.
        Assert.Equal(0, Physics.Raycast(default, Vector3.UnitZ, 10, hits));
    }

    [Fact]
    public void Overlaps_come_by_the_distance_of_their_objects()
    {
        // Reaches from x = 0 to 12 and so touches the origin, but its object is at 6. It comes
        // after the small one at 3, because the objects' places decide and not the surfaces.
        Place<BoxCollider>("large", new Vector3(6, 0, 0), box => box.Size = new Vector3(12, 1, 1));
        Place<SphereCollider>("small", new Vector3(3, 0, 0));
        Place<SphereCollider>("far", new Vector3(0, 4, 0));
        var found = new Collider[4];

        Assert.Equal(2, Physics.OverlapSphere(default, 3, found));
        Assert.Equal(["small", "large"], found.Take(2).Select(one => one.Name));
        Assert.Equal(1, Physics.OverlapBox(new Vector3(0, 4, 0), Vector3.One, Quaternion.Identity, found));
        Assert.Equal("far", found[0].Name);
    }

    [Theory]
    [InlineData(float.NaN, 1, 1)]
    [InlineData(0, 0, 1)]
    [InlineData(0, 1, float.NaN)]
    [InlineData(0, float.PositiveInfinity, 1)]
    [InlineData(0, 1, -1)]
    public void Questions_without_sense_find_nothing(float at, float direction, float size)
    {
        // A sensible question from z = -3 would hit this box, so finding nothing is due to the bad
        // value.
        Place<BoxCollider>("box", default);
        var (origin, way) = (new Vector3(at, 0, -3), new Vector3(0, 0, direction));

        Assert.Equal(0, Physics.SphereCast(origin, size, way, 10, hits));
        Assert.Equal(0, Physics.BoxCast(origin, new Vector3(size), Quaternion.Identity, way, 10, hits));
        // A ray has no size, so the bad size goes into its direction and length instead. With -1
        // the direction turns round and the length is -10.
        Assert.Equal(0, Physics.Raycast(origin, way * size, size * 10, hits));
    }

    [Fact]
    public void Colliders_without_a_place_or_size_are_out_until_mended()
    {
        var box = Place<BoxCollider>("box", new Vector3(0, 0, 5));
        // 1e30 is finite, but its square overflows a float, so a check for NaN and infinity alone
        // would let it pass.
        foreach (var bad in new[] { float.NaN, float.PositiveInfinity, 1e30f })
        {
            box.Transform.Position = new Vector3(bad, 0, 5);
            Assert.Equal(0, Physics.Raycast(default, Vector3.UnitZ, 10, hits));
            // The place is mended before the size is broken, so each of the two is tested by
            // itself.
            box.Transform.Position = new Vector3(0, 0, 5);
            box.Size = new Vector3(bad);
            Assert.Equal(0, Physics.Raycast(default, Vector3.UnitZ, 10, hits));
            box.Size = Vector3.One;
            Assert.Equal(1, Physics.Raycast(default, Vector3.UnitZ, 10, hits));
        }
    }

    /// <summary>Thousands of casts between random shapes give what the physics library finds with its own method.</summary>
    [Fact]
    public void Casts_agree_with_the_library()
    {
        // A fixed seed gives the same shapes in each run, so the i in a failure message leads back
        // to its case. Adding or moving a draw changes all that follow.
        var random = new Random(3);
        float Draw(float low, float high) => low + (high - low) * random.NextSingle();
        Quaternion Turn() => Angles.FromEuler(Draw(0, 360), Draw(0, 360), Draw(0, 360));
        var (found, differing) = (0, 0);
        for (var i = 0; i < 6000; i++)
        {
            var rotation = Turn();
            var half = new Vector3(Draw(0.2f, 2), Draw(0.2f, 2), Draw(0.2f, 2));
            Collider collider;
            bool expected;
            float distance;
            var (origin, direction) = (new Vector3(Draw(-2, 2), Draw(-2, 2), -8), Vector3.Normalize(new Vector3(Draw(-0.3f, 0.3f), Draw(-0.3f, 0.3f), 1)));
            // i % 2 picks the target and i / 2 % 3 the mover, so six rounds pair box and capsule
            // with ray, sphere and box in turn.
            var mover = i / 2 % 3;
            var (radius, turn) = (mover == 0 ? 0 : Draw(0.1f, 1), Turn());
            if (i % 2 == 0)
            {
                collider = Place<BoxCollider>("box", default, box => box.Size = half * 2);
                expected = Sweep(SupportPrimitives.CreateBox(Of(half)), out distance);
            }
            else
            {
                // The library takes the half length of the straight part, while Height includes
                // both round ends: with radius 0.5 and half length 1 it is 2 + 1 = 3.
                collider = Place<CapsuleCollider>("capsule", default, capsule => (capsule.Radius, capsule.Height) = (half.X, half.X * 2 + half.Y * 2));
                expected = Sweep(SupportPrimitives.CreateCapsule(half.X, half.Y), out distance);
            }
            // The turn comes after the collider was made, so the cast also depends on the change
            // being noticed.
            collider.Transform.Rotation = rotation;
            var count = mover switch
            {
                0 => Physics.Raycast(origin, direction, 20, hits),
                1 => Physics.SphereCast(origin, radius, direction, 20, hits),
                _ => Physics.BoxCast(origin, new Vector3(radius), turn, direction, 20, hits),
            };
            expected &= distance < 20; // its misses are sometimes hits very far away
            if (expected && count > 0)
            {
                // Measured along the normal, because a grazing cast turns a hair's breadth into a long way.
                var apart = (distance - hits[0].Distance) * Vector3.Dot(direction, hits[0].Normal);
                // If the distances differ by 0.05 where the cast meets the surface at a dot
                // product of 0.05, the surfaces are only 0.0025 apart, which passes.
                Assert.True(Math.Abs(apart) < 3e-3f, $"{i}: {distance} against {hits[0].Distance}");
                found++;
            }
            else if (expected != count > 0)
            {
                // Only one side found a hit. These are counted and not failed at once, since
                // rounding decides a cast that barely touches.
                differing++;
            }
            // Removed at once, so that the next round has its own collider alone.
            collider.GameObject.DestroyNow();

            // The library's sweep needs a shape, so a ray becomes a sphere of radius 0.0001, far
            // below the allowed difference.
            bool Sweep<T>(T shape, out float distance) where T : ISupportMappable =>
                mover == 2
                    ? With(SupportPrimitives.CreateBox(new JVector(radius)), shape, out distance)
                    : With(SupportPrimitives.CreateSphere(Math.Max(radius, 1e-4f)), shape, out distance);

            // The direction has length 1 and the target stands still, so the result can be
            // compared with Hit.Distance directly.
            bool With<TMover, T>(TMover moving, T shape, out float distance) where TMover : ISupportMappable where T : ISupportMappable =>
                NarrowPhase.Sweep(moving, shape, Of(turn), Of(rotation), Of(origin), default, Of(direction), default, out _, out _, out _, out distance);
        }
        // Without this the test would also pass if neither side ever hit anything.
        Assert.True(found > 2000, $"{found} hits");
        Assert.True(differing < 10, $"{differing} hits on one side only"); // some graze
    }

    private static JVector Of(Vector3 vector) => new(vector.X, vector.Y, vector.Z);

    private static JQuaternion Of(Quaternion turn) => new(turn.X, turn.Y, turn.Z, turn.W);
}
