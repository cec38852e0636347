using Engine.Devices;

namespace Control;

public sealed class TappedStepTests : ControlTest
{
    /// <summary>Who sees a blow coming only taps, and has to get out of its way. Elsewhere she stops where the player lets go.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void In_a_fight_a_tap_is_a_whole_step(bool isFighting)
    {
        if (isFighting)
        {
            var wolf = Hostile(SpawnMonster(new Vector3(0, 0, 1.2f), 5000));
            wolf.Get<MonsterActivityComponent>()?.Enabled = false;
            wolf.SetTargetEntity(Ann);
        }
        Step(3);
        Keyboard.Set(Key.A, true);
        Step(2);
        Keyboard.Set(Key.A, false);
        Step(30);
        Assert.Equal(isFighting, Ann.EntityTransform.Position.Length() > 1);
    }
}
