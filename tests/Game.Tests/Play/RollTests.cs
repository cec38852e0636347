using Engine.Devices;

namespace Play;

public sealed class RollTests : PlayTest
{
    [Fact]
    public void ARollBeginsAtOnceAndAfterABlowHasLanded()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        InputSettingManager.Singleton?.GameObject.DestroyNow(); // the one of the test before
        Assets.Instantiate("Settings/Input");
        EndSafeAreas();
        GoToTheSquare();
        Step(20);
        Assert.InRange(Roll(), 1, 6);
        Step(100);

        var (blows, isLeftHand) = (0, false);
        Hero.onAttackRoutine += (_, _, _, _, _, _, _) => blows++;
        Assert.True(Hero.Attack(ref isLeftHand));
        Step(3, 1 / 60.0);
        var waited = Roll();
        Assert.Equal(1, blows);
        Assert.InRange(waited, 10, 25); // frames; the whole blow takes more than forty
    }

    // How many frames later he moves.
    private static int Roll()
    {
        var start = Hero.EntityTransform.Position;
        Keyboard.Set(Key.Space, true);
        for (var frame = 1; frame < 100; frame++)
        {
            Step(1, 1 / 60.0);
            Keyboard.Set(Key.Space, false);
            if (Vector3.Distance(start, Hero.EntityTransform.Position) > 0.05f)
                return frame;
        }
        return int.MaxValue;
    }
}
