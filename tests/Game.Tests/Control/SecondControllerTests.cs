/*
 * Runs Ann under VYDCharacterController, loaded from another controller sample, and checks walking
 * by keys and fighting by itself.
 */
using Engine.Devices;

namespace Control;

/// <summary>The same meadow under the second controller.</summary>
public sealed class SecondControllerTests : ControlTest
{
    public SecondControllerTests() : base("Samples/SecondController") => Step(2);

    private static VYDCharacterController Second => (VYDCharacterController)BasePlayerCharacterController.Singleton!;

    [Fact]
    public void Keys_lead_step_by_step_and_nobody_runs_or_jumps()
    {
        Keyboard.Set(Key.W, true);
        Keyboard.Set(Key.LeftShift, true);
        Step(30);
        Keyboard.Set(Key.W, false);
        Press(Key.Space);
        Assert.Equal(ExtraMovementState.None, Ann.ExtraMovementState);
        Assert.InRange(Ann.EntityTransform.Position.Y, -0.1f, 0.1f);
        Step(20);
        var place = Ann.EntityTransform.Position;
        // The upper bound shows that the shift key didn't make her run. Ten frames later she must
        // still be in the same place.
        Assert.InRange(place.Length(), 5, 9);
        Step(10);
        Near(place, Ann.EntityTransform.Position);
    }

    [Fact]
    public void It_fights_by_itself_until_it_dies()
    {
        var (near, far) = (SpawnMonster(new Vector3(0, 0, 8)), SpawnMonster(new Vector3(0, 0, -30)));
        Second.SetAutoCombat(true);
        Step(600);
        // Both foes start with 50, so the far one must at least have been reached after the near
        // one died.
        Assert.True(near.IsDead() && far.CurrentHp < 50, $"{near.CurrentHp} and {far.CurrentHp}");
        // She is revived before the check, so auto combat must have been switched off by her death
        // and not just be idle.
        Ann.CurrentHp = 0;
        Step(2);
        Ann.CurrentHp = 100;
        Step(2);
        Assert.False(Second.AutoCombat);
    }
}
