/*
 * Rolls a bare Mover, without a character, and expects 6 * 0.6 / 0.7, about 5.14 units.
 */
using Engine.Space;

namespace Skills;

public class DodgeRollTests : EngineTest
{
    [Fact]
    public void ARollEndsJustShortOfItsDistance()
    {
        var mover = new GameObject("Ann").Add<Mover>();
        DodgeRollSkill.OnDodgeRoll(mover, Vector3.UnitX, 6, 0.7f).Forget();
        Step(10, 0.1);
        Assert.Equal(6 * 0.6f / 0.7f, mover.Transform.Position.X, 0.01f);
    }
}
