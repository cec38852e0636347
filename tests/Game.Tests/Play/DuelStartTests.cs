/*
 * Checks that a duel brings two players apart and out of the saddle before it starts. One lane
 * serves three rounds, in which the host stands still, runs or rides while the guest accepts. Each
 * round ends the duel and tells the guest to stand still, because the next one uses the same two
 * characters.
 */
using Engine.Devices;

namespace Play;

/// <summary>Each has room for his weapon when it begins, whatever he was doing when the other one agreed.</summary>
public sealed class DuelStartTests : TogetherTest
{
    private const double CountDown = 3;

    [Fact]
    public void TwoBeginFarEnoughFromEachOther()
    {
        Host();
        TakeControls();
        EndBeasts();
        Line = new(0.1, 0.02, 0, 1);
        var bob = Invite("Hunter", "Bob");
        EndSafeAreas();
        var (stand, ahead) = Lane.Find(21, isWide: true);
        foreach (var prepare in (Action[])[() => { }, () => Keyboard.Set(Key.W, true), Ride])
        {
            Hero.Teleport(stand, Angles.LookRotation(ahead), false);
            bob.Character!.Teleport(stand + ahead * 2, Angles.LookRotation(-ahead), false);
            Live(1);
            prepare();
            Hero.Dueling.CallServerSendDuelingRequest(bob.Character.ObjectId);
            bob.Tell("accept");
            Until(() => Hero.Dueling.IsDueling, "no duel begins");
            // Stops at 2.9 s, just before the count is over: the 2 m between them at the request
            // must have become 8 to 11 by then.
            Live(CountDown - 0.1);
            Assert.InRange(Vector3.Distance(Hero.EntityTransform.Position, bob.Character.EntityTransform.Position), 8, 11);
            Assert.Null(Hero.PassengingVehicleEntity);
            Keyboard.Set(Key.W, false);
            Hero.Dueling.EndDueling(null);
            bob.Tell("stand still");
        }
    }

    private void Ride()
    {
        // His only item, so that index 0 below is the saddle.
        Hero.NonEquipItems = [CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId("Saddle")])];
        Hero.CallServerUseItem(0);
        Until(() => Hero.PassengingVehicleEntity.Exists(), "no horse comes");
    }
}
