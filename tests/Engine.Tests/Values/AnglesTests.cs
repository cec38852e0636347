/*
 * Pins the conventions of Angles and Vectors: degrees, +Z as forward, +Y as up, and turns in the
 * order roll, pitch, yaw. Rotations are judged by where they send the axes, or by a dot product
 * where two quaternions or sets of angles can mean the same turn.
 */
using System.Numerics;
using Engine;

public class AnglesTests
{
    /// <summary>
    /// Pitch 90 and yaw 90 show the order: up goes to (0, 0, 1) by pitch and on to (1, 0, 0) by
    /// yaw. With yaw first it would end at (0, 0, 1).
    /// </summary>
    [Theory]
    [InlineData(0, 90, 0, /* forward */ 1, 0, 0, /* up */ 0, 1, 0)]
    [InlineData(90, 0, 0, 0, -1, 0, 0, 0, 1)]
    [InlineData(0, 0, 90, 0, 0, 1, -1, 0, 0)]
    [InlineData(90, 90, 0, 0, -1, 0, 1, 0, 0)] // pitch before yaw
    [InlineData(0, 90, 90, 1, 0, 0, 0, 0, 1)] // roll before yaw
    public void Euler_angles_turn_roll_then_pitch_then_yaw(
        float pitch, float yaw, float roll, float fx, float fy, float fz, float ux, float uy, float uz)
    {
        var rotation = Angles.FromEuler(pitch, yaw, roll);
        AssertNear(new Vector3(fx, fy, fz), Vector3.Transform(Vector3.UnitZ, rotation));
        AssertNear(new Vector3(ux, uy, uz), Vector3.Transform(Vector3.UnitY, rotation));
    }

    [Fact]
    public void Euler_angles_come_back_within_0_to_360()
    {
        AssertNear(new Vector3(0, 270, 0), Angles.ToEuler(Angles.FromEuler(0, -90, 0)), 0.001f);
        AssertNear(new Vector3(330, 20, 200), Angles.ToEuler(Angles.FromEuler(-30, 20, 200)), 0.001f);
        // The default quaternion is all zeros, not the identity, and must still give plain zeros.
        Assert.Equal(Vector3.Zero, Angles.ToEuler(default));
        // At a pitch of -90 or 90, yaw and roll turn about the same axis, so many pairs fit. The
        // loop therefore compares the rebuilt rotation, not the angles.
        for (var pitch = -90; pitch <= 90; pitch += 15)
        {
            for (var yaw = 0; yaw < 360; yaw += 30)
            {
                for (var roll = 0; roll < 360; roll += 45)
                {
                    var rotation = Angles.FromEuler(pitch, yaw, roll);
                    var euler = Angles.ToEuler(rotation);
                    Assert.All([euler.X, euler.Y, euler.Z], angle => Assert.InRange(angle, 0, 359.99999f));
                    // A quaternion and its negative are the same rotation, hence the absolute
                    // value.
                    Assert.InRange(MathF.Abs(Quaternion.Dot(rotation, Angles.FromEuler(euler))), 0.99999f, 1.00001f);
                }
            }
        }
    }

    [Theory]
    [InlineData(1, 0, 0)]
    [InlineData(0, 1, 0)]
    [InlineData(0, -3, 0)]
    [InlineData(-2, 5, 0.5f)]
    [InlineData(0, 0, -1)]
    public void Look_rotation_faces_the_direction(float x, float y, float z)
    {
        var direction = new Vector3(x, y, z);
        // Some of these run along the direction and the last has no length, so up can't always
        // settle the roll; the facing must hold regardless.
        foreach (var up in new[] { Vector3.UnitY, Vector3.UnitX, Vector3.Zero })
        {
            var rotation = Angles.LookRotation(direction, up);
            AssertNear(Vector3.Normalize(direction), Vector3.Transform(Vector3.UnitZ, rotation));
            Assert.Equal(1, rotation.Length(), 4);
        }
    }

    [Fact]
    public void A_direction_without_length_turns_nothing()
    {
        Assert.Equal(Quaternion.Identity, Angles.LookRotation(Vector3.Zero));
        // A length of 0.000001 counts as none, so it is not blown up to 1.
        Assert.Equal(Vector3.Zero, new Vector3(1e-6f, 0, 0).Normalized());
        Assert.Equal(0, Angles.Between(Vector3.Zero, Vector3.UnitX));
    }

    /// <summary>
    /// From 350 to 10 the way is +20, so half of it gives 360, not wrapped to 0. Shares of 2 and -1
    /// are held to 1 and 0.
    /// </summary>
    [Theory]
    [InlineData(350, 10, 0.5f, 360)]
    [InlineData(10, 350, 0.5f, 0)]
    [InlineData(0, 180, 0.5f, 90)]
    [InlineData(-90, 90, 2, 90)]
    [InlineData(30, 60, -1, 30)]
    public void Angles_take_the_shorter_way(float from, float to, float share, float expected) =>
        Assert.Equal(expected, Angles.Lerp(from, to, share), 3);

    [Fact]
    public void Angles_between()
    {
        Assert.Equal(90, Angles.Between(new Vector3(0, 0, 4), new Vector3(0.1f, 0, 0)), 3);
        Assert.Equal(180, Angles.Between(Vector3.UnitX, -Vector3.UnitX), 3);
        Assert.Equal(60, Angles.Between(Angles.FromEuler(0, 330, 0), Angles.FromEuler(0, 30, 0)), 3);
        // Direction and length blend separately: halfway between lengths 2 and 4 is 3, pointing
        // between the axes.
        AssertNear(new Vector3(1, 0, 1) * 3 / MathF.Sqrt(2), Vectors.Slerp(new Vector3(0, 0, 2), new Vector3(4, 0, 0), 0.5f));
        // Opposite directions have no single way round, so just the length is checked.
        Assert.Equal(3, Vectors.Slerp(new Vector3(2, 0, 0), new Vector3(-4, 0, 0), 0.5f).Length(), 3);
    }

    private static void AssertNear(Vector3 expected, Vector3 actual, float most = 0.0001f) =>
        Assert.True(Vector3.Distance(expected, actual) < most, $"expected {expected}, got {actual}");
}
