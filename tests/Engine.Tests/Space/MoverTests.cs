/*
 * Checks how a Mover gets through the world: sliding, going around slim things, jumping, falling,
 * riding lifts. The constructor sets one mover on a floor whose top is at height 0; a test then
 * adds obstacles and calls Move with small steps, which take effect at once, without a physics
 * step. Expected positions rest on the mover's radius of 0.3, its height of 1.8 and the gap of
 * 0.005 it keeps to what it touches.
 */
using System.Numerics;
using Engine.Space;

namespace Engine.Tests.Space;

public class MoverTests : EngineTest
{
    private readonly Mover mover;

    public MoverTests()
    {
        // Make gives a mover of a character's size. Its Walker goes at once, or its own gravity
        // and walking would add to the steps a test makes.
        mover = Walker.Make(new Vector3(0, 0.1f, 0)).Mover;
        mover.Get<Walker>()!.Remove();
        CastTests.Place<BoxCollider>("floor", new Vector3(0, -0.5f, 0), box => box.Size = new Vector3(20, 1, 20));
        // Going down by 0.2 from 0.1 is more than the way to the floor, so a test begins grounded
        // at 0.005.
        mover.Move(new Vector3(0, -0.2f, 0));
    }

    [Fact]
    public void It_slides_along_what_it_meets_and_tells()
    {
        var listener = mover.Add<Listener>();
        CastTests.Place<BoxCollider>("wall", new Vector3(2, 1, 0), box => box.Size = new Vector3(1, 2, 20));
        CastTests.Place<BoxCollider>("area", new Vector3(1, 1, 0), box => box.IsTrigger = true);

        mover.Move(new Vector3(3, -0.1f, 2));
        // The wall's near face is at 1.5; less the radius and the gap that leaves 1.195, while the
        // way along z is done in full.
        Assert.Equal(new Vector3(1.195f, 0.005f, 2), mover.Transform.Position, (a, b) => Vector3.Distance(a, b) < 0.002f);
        Assert.True(mover.IsGrounded);
        // No step has run yet, so OnContact was called during Move. The trigger on the way isn't
        // among the contacts.
        Assert.Equal(["wall <-1, 0, 0>", "floor <0, 1, 0>"], listener.Met);
        Step();
        Assert.Equal("area", Physics.Raycast(new Vector3(1, 1, -5), Vector3.UnitZ, 20, out var hit) ? hit.GameObject.Name : "");
    }

    private sealed class Listener : Component, IContactListener
    {
        public readonly List<string> Met = [];

        void IContactListener.OnContact(in Contact contact) => Met.Add($"{contact.Other.Name} {contact.Normal}");
    }

    /// <summary>
    /// Sixty steps of 0.08 lead to 4.8 if nothing holds him, and the post's face is at 1.85, so 3
    /// tells both cases apart. A width of 4 set aside by 1.2 has its nearer end at z -0.8; with the
    /// radius that is a detour of 1.1, too far.
    /// </summary>
    [Theory]
    [InlineData(0.3f, 0, true)]
    [InlineData(0.9f, 0.1f, true)]
    [InlineData(0.9f, -0.2f, true)]
    [InlineData(6, 0, false)]
    [InlineData(4, 1.2f, false)]
    public void Who_walks_straight_at_something_slim_goes_around_it(float width, float beside, bool isPassed)
    {
        CastTests.Place<BoxCollider>("post", new Vector3(2, 1, beside), box => box.Size = new Vector3(0.3f, 2, width));
        for (var i = 0; i < 60; i++)
            mover.Move(new Vector3(0.08f, -0.1f, 0));
        Assert.Equal(isPassed, mover.Transform.Position.X > 3);
        Assert.InRange(MathF.Abs(mover.Transform.Position.Z), 0, 1);
    }

    /// <summary>Each half of a low stone sends him to the other one.</summary>
    [Fact]
    public void Nobody_goes_to_and_fro_before_a_dent()
    {
        // Each half is turned by half a degree towards the middle, which makes a very flat dent.
        for (var side = -1; side <= 1; side += 2)
            CastTests.Place<BoxCollider>("half", new Vector3(2, 0.25f, side * 0.35f), box => box.Size = new Vector3(0.3f, 0.6f, 0.7f)).Transform.Euler = new Vector3(0, side * -0.5f, 0);
        for (var i = 0; i < 40; i++)
            mover.Move(new Vector3(0.16f, -0.1f, 0));
        Assert.True(mover.Transform.Position.X > 3, $"he stays at {mover.Transform.Position}");
    }

    [Fact]
    public void Nobody_is_caught_between_two_roots()
    {
        // Turned by 40 degrees, they form a V that opens towards the mover and is closed at its
        // bottom.
        for (var side = -1; side <= 1; side += 2)
            CastTests.Place<BoxCollider>("root", new Vector3(2, 1, side * 0.4f), box => box.Size = new Vector3(0.3f, 2, 1)).Transform.Euler = new Vector3(0, side * -40, 0);
        for (var i = 0; i < 60; i++)
            mover.Move(new Vector3(0.08f, -0.1f, 0));
        Assert.True(mover.Transform.Position.X > 3, $"he stays at {mover.Transform.Position}");
    }

    [Fact]
    public void A_bough_stops_arrows_but_no_walker()
    {
        var bough = CastTests.Place<BoxCollider>("bough", new Vector3(1, 1, 0), box => box.Size = new Vector3(0.2f, 0.2f, 20));
        bough.LetsWalkersPass = true;
        mover.Move(new Vector3(3, -0.1f, 0));
        Assert.Equal(3, mover.Transform.Position.X, 0.01f);
        // The mover is at 3 by now, beyond the ray's end at 2, so only the bough can be hit.
        Assert.True(Physics.Raycast(new Vector3(0, 1, 0), Vector3.UnitX, 2, out _));
    }

    [Fact]
    public void It_jumps_only_as_high_as_the_ceiling()
    {
        CastTests.Place<BoxCollider>("ceiling", new Vector3(0, 2.7f, 0));
        mover.Move(new Vector3(0, 2, 0));
        // The ceiling's underside is at 2.2; less the height and the gap that leaves 0.395.
        Assert.Equal(0.395f, mover.Transform.Position.Y, 0.002f);
        Assert.False(mover.IsGrounded);
    }

    [Fact]
    public void Without_going_down_it_floats_and_beyond_an_edge_it_falls()
    {
        mover.Move(new Vector3(0, 1, 0));
        mover.Move(new Vector3(1, 0, 0));
        Assert.Equal(1.005f, mover.Transform.Position.Y, 0.002f);

        mover.Transform.Position = new Vector3(9.9f, 0.1f, 0);
        // The floor ends at 10, and these steps lead to 10.5, further beyond it than the radius.
        for (var i = 0; i < 30; i++)
            mover.Move(new Vector3(0.02f, -0.1f, 0));
        Assert.False(mover.IsGrounded);
        Assert.True(mover.Transform.Position.Y < -0.5f);
    }

    [Fact]
    public void What_moves_into_it_pushes_it()
    {
        var lift = CastTests.Place<BoxCollider>("lift", new Vector3(0, -0.5f, 0));
        for (var i = 0; i < 50; i++)
        {
            // The lift rises by 0.02 through a gap of 0.005, so it reaches 0.015 into the mover,
            // and Move has to free it upwards.
            lift.Transform.Position += new Vector3(0, 0.02f, 0);
            mover.Move(new Vector3(0, -0.1f, 0));
            Assert.True(mover.IsGrounded);
        }
        Assert.Equal(1.005f, mover.Transform.Position.Y, 0.003f);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(144)]
    public void A_lift_carries_a_walker_up_and_down(int framesPerSecond)
    {
        Time.Provider = new SteppedTime(DateTimeOffset.UnixEpoch);
        var lift = CastTests.Place<BoxCollider>("lift", new Vector3(5, 0, 5), box => box.Size = new Vector3(2, 0.2f, 2));
        lift.Add<Shuttle>().way = new Vector3(0, 10, 0);
        var walker = Walker.Make(new Vector3(5, 0.15f, 5));
        Step(5, 1.0 / framesPerSecond);
        // Settling doesn't count; the 14 seconds from here on do.
        walker.AirborneFrames = 0;
        for (var i = 0; i < 14 * framesPerSecond; i++)
        {
            Step(1, 1.0 / framesPerSecond);
            Assert.Equal(lift.Transform.Position.Y + 0.1f, walker.Feet.Y, 0.1f);
        }
        Assert.True(walker.AirborneFrames < 5, $"{walker.AirborneFrames} frames in the air");
    }

    [Theory]
    [InlineData(float.NaN)]
    [InlineData(float.PositiveInfinity)]
    public void Steps_that_are_no_numbers_are_ignored(float bad)
    {
        var before = mover.Transform.Position;
        mover.Move(new Vector3(bad, 0, 0));
        mover.Move(new Vector3(0, 0, bad));
        Assert.Equal(before, mover.Transform.Position);
    }
}
