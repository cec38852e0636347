using Engine.Devices;

namespace Control;

public sealed class TappedStepTests : ControlTest
{
    private const float Whole = 1.6f; // metres

    /// <summary>Who sees a blow coming only taps, and has to get out of its way. Elsewhere she stops where the player lets go.</summary>
    [Theory]
    [InlineData(true, 30)]
    [InlineData(true, 144)]
    [InlineData(false, 30)]
    public void In_a_fight_a_tap_is_a_whole_step(bool isFighting, int rate)
    {
        if (isFighting)
            MeetWolf();
        Step(3);
        Tap(rate, 0.07, Key.A);
        Step(rate, 1.0 / rate);
        Assert.InRange(-Ann.EntityTransform.Position.X, isFighting ? Whole - 0.3f : 0, isFighting ? Whole + 0.3f : 0.7f);
    }

    /// <summary>Keys never come up together, and who taps twice takes two steps.</summary>
    [Fact]
    public void Each_tap_goes_its_own_way()
    {
        MeetWolf();
        Step(3);
        Keyboard.Set(Key.S, true);
        Tap(60, 0.07, Key.A);
        Step(2, 1 / 60.0);
        Keyboard.Set(Key.S, false);
        Step(60, 1 / 60.0);
        var place = Ann.EntityTransform.Position;
        Assert.InRange(place.X / place.Z, 0.7f, 1.4f);

        Tap(60, 0.07, Key.D);
        Step(8, 1 / 60.0);
        Tap(60, 0.07, Key.A);
        Step(60, 1 / 60.0);
        Assert.InRange(Ann.EntityTransform.Position.X, place.X - Whole, place.X - 0.3f);
    }

    private static void Tap(int rate, double seconds, Key key)
    {
        Keyboard.Set(key, true);
        Step((int)Math.Ceiling(seconds * rate), 1.0 / rate);
        Keyboard.Set(key, false);
    }

    private void MeetWolf()
    {
        var wolf = Hostile(SpawnMonster(new Vector3(0, 0, 1.2f), 5000));
        wolf.Get<MonsterActivityComponent>()?.Enabled = false;
        wolf.SetTargetEntity(Ann);
    }
}
