/*
 * Checks the movement of a Body: steady flight, bouncing and coming to rest, and the refusal of
 * senseless values. The constructor sets up one scene for every test, a small ball above a wide
 * floor and beside a very thin wall, and the tests then change the ball and step time on.
 */
using System.Numerics;
using Engine.Space;

namespace Engine.Tests.Space;

public class BodyTests : EngineTest
{
    private readonly SphereCollider ball;
    private readonly Body body;

    public BodyTests()
    {
        ball = CastTests.Place<SphereCollider>("ball", new Vector3(0, 1, 0), ball => ball.Radius = 0.1f);
        body = ball.Add<Body>();
        CastTests.Place<BoxCollider>("floor", new Vector3(0, -0.5f, 0), box => box.Size = new Vector3(200, 1, 200));
        CastTests.Place<BoxCollider>("wall", new Vector3(5, 0, 0), box => box.Size = new Vector3(0.01f, 10, 10));
        // Lets one frame pass without any time, so the ball is still at its place when a test
        // begins.
        Step(1, 0);
    }

    [Fact]
    public void Without_gravity_it_keeps_its_velocity_and_triggers_pass()
    {
        ball.IsTrigger = true;
        (body.UsesGravity, body.Velocity) = (false, new Vector3(30, 0, 0));
        // One second at 30 units per second leads right through the wall at x = 5.
        Step(10, 0.1);
        Assert.Equal(new Vector3(30, 1, 0), ball.Transform.Position, (a, b) => Vector3.Distance(a, b) < 1e-3f);
    }

    [Fact]
    public void A_thrown_thing_bounces_off_a_thin_wall_and_comes_to_rest()
    {
        body.AddImpulse(new Vector3(60, 2, 0));
        var least = float.MaxValue;
        for (var i = 0; i < 500; i++)
        {
            Step(1, 0.02);
            // The wall's face at 4.995 less the radius of 0.1 is 4.895. Checking each step catches
            // a ball that slips through a wall only 0.01 thick.
            Assert.InRange(ball.Transform.Position.X, -100, 4.9f);
            least = Math.Min(least, ball.Transform.Position.Y);
        }
        Assert.True(ball.Transform.Position.X < 4);
        Assert.Equal(0.1f, ball.Transform.Position.Y, 0.01f);
        // At rest the centre is 0.1 high, so it may never have sunk more than 0.01 into the floor.
        Assert.True(least > 0.09f);
        Assert.True(body.Velocity.Length() < 0.01f, $"{body.Velocity}");
    }

    [Fact]
    public void Velocities_that_are_no_numbers_are_refused()
    {
        body.Velocity = new Vector3(float.NaN, 0, 0);
        // An impulse on a body without mass has no finite result, so it has to leave the velocity
        // at zero too.
        body.mass = 0;
        body.AddImpulse(Vector3.UnitX);
        Assert.Equal(Vector3.Zero, body.Velocity);
    }
}
