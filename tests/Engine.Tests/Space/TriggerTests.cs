/*
 * Checks when trigger listeners hear of entering, staying and leaving. A trigger ball of radius 2
 * at the origin and a capsule at x 10 each carry a Listener, and both write to one list. Told
 * clears that list, runs one physics step and returns what was heard, so a test changes something
 * and compares the next Told. An entry is the listener's name, a sign (+ enter, = stay, - leave)
 * and the other's name.
 */
using System.Numerics;
using Engine.Space;

namespace Engine.Tests.Space;

public class TriggerTests : EngineTest
{
    private readonly List<string> told = [];
    private readonly SphereCollider area;
    private readonly CapsuleCollider walker;

    public TriggerTests()
    {
        area = CastTests.Place<SphereCollider>("area", default, ball => (ball.IsTrigger, ball.Radius) = (true, 2));
        area.Add<Listener>().Told = told;
        walker = CastTests.Place<CapsuleCollider>("walker", new Vector3(10, 0, 0));
        walker.Add<Listener>().Told = told;
        // Runs one step with the two apart, so that a test begins with the first step behind it.
        Told();
    }

    private sealed class Listener : Component, ITriggerListener
    {
        public List<string> Told = null!;

        void ITriggerListener.OnTriggerEnter(Collider other) => Told.Add($"{Name}+{other.Name}");

        void ITriggerListener.OnTriggerStay(Collider other) => Told.Add($"{Name}={other.Name}");

        void ITriggerListener.OnTriggerLeave(Collider other) => Told.Add($"{Name}-{other.Name}");
    }

    /// <summary>What both sides heard in one physics step.</summary>
    private string Told()
    {
        // Cleared, not replaced, because both listeners hold this same list.
        told.Clear();
        Step(1, 0.02);
        return string.Join(" ", told);
    }

    [Fact]
    public void Both_sides_hear_of_coming_staying_and_leaving()
    {
        Assert.Equal("", Told());
        walker.Transform.Position = new Vector3(2, 0, 0);
        Assert.Equal("area+walker walker+area", Told());
        Assert.Equal("area=walker walker=area", Told());
        walker.Transform.Position = new Vector3(0, 50, 0);
        Assert.Equal("area-walker walker-area", Told());
        Assert.Equal("", Told());
    }

    [Fact]
    public void A_volume_that_shrinks_or_moves_leaves_those_behind_who_stand_still()
    {
        area.Radius = 12;
        Assert.Equal("area+walker walker+area", Told());
        // Checks radii 12, 11.5, 11 and 10.5 and ends at 10.
        for (; area.Radius > 10; area.Radius -= 0.5f)
            Assert.Equal("area=walker walker=area", Told());
        // The scale counts too: 10 times 0.9 reaches only to 9, too short for the capsule at 10.
        // Moving the ball by 1 makes up for it.
        area.Transform.LocalScale = new Vector3(0.9f);
        Assert.Equal("area-walker walker-area", Told());
        area.Transform.Position = new Vector3(1, 0, 0);
        Assert.Equal("area+walker walker+area", Told());
    }

    [Fact]
    public void Two_triggers_meet_too()
    {
        walker.IsTrigger = true;
        walker.Transform.Position = default;
        Assert.Equal("area+walker walker+area", Told());
        // One trigger of the two is enough for the pair to go on; only when neither is one do they
        // part.
        area.IsTrigger = false;
        Assert.Equal("area=walker walker=area", Told());
        walker.IsTrigger = false;
        Assert.Equal("area-walker walker-area", Told());
    }

    [Fact]
    public void Switching_off_is_leaving_even_if_it_is_back_at_once()
    {
        walker.Transform.Position = default;
        Told();
        walker.GameObject.SetActive(false);
        walker.GameObject.SetActive(true);
        // Told clears the list first, so the leaving is told within the step, not by SetActive.
        // The short absence isn't lost, but heard as leaving and entering.
        Assert.Equal("area-walker walker-area area+walker walker+area", Told());
        area.IsEnabled = false;
        Assert.Equal("area-walker walker-area", Told());
        Assert.Equal("", Told());
    }

    [Fact]
    public void Destruction_and_ignored_pairs_are_silent()
    {
        Physics.IgnorePair(walker, area);
        walker.Transform.Position = default;
        Assert.Equal("", Told());
        // The colliders are named in the other order than above, and the pair is still found.
        Physics.IgnorePair(area, walker, false);
        Assert.Equal("area+walker walker+area", Told());
        walker.GameObject.Destroy();
        Assert.Equal("", Told());
    }

    [Fact]
    public void A_listener_may_switch_off_destroy_and_fail()
    {
        walker.Add<Rude>();
        walker.Transform.Position = default;
        // Both listeners are told although Rude throws, and the exception doesn't come out of the
        // step. After that the ball is gone, without a word about leaving.
        Assert.Equal("area+walker walker+area", Told());
        Assert.Equal("", Told());
        Assert.False(area.Exists());
    }

    private sealed class Rude : Component, ITriggerListener
    {
        void ITriggerListener.OnTriggerEnter(Collider other)
        {
            other.GameObject.SetActive(false);
            other.GameObject.Destroy();
            throw new InvalidOperationException("rude");
        }
    }
}
