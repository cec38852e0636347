/*
 * Checks that a guest still learns of his victory in a duel when his opponent has vanished from
 * his view before she dies.
 */
namespace Play;

public sealed class DuelEndTests : TogetherTest
{
    /// <summary>His device doesn't know any more who that was.</summary>
    [Fact]
    public void WhoseRivalFallsOutOfSightHasWonAndReadsSo()
    {
        Host();
        EndBeasts();
        var bob = Invite("Guardian", "Bob");
        EndSafeAreas();
        Gather(Hero.EntityTransform.Position);
        Live(1);
        Hero.Dueling.CallServerSendDuelingRequest(bob.Character!.ObjectId);
        bob.Tell("accept");
        Until(() => bob["duel"] == "fights Ada", "no duel begins");
        // He must have lost sight of her before she dies, or the test would show nothing about a
        // winner who can't see the loser.
        Hero.Teleport(Hero.EntityTransform.Position + new Vector3(0, 20, 150), Quaternion.Identity, false);
        Until(() => bob["Ada"] is null, "he still sees her");
        Hero.CurrentHp = 0;
        Hero.Killed(EntityInfo.Empty);
        Until(() => bob["duel"] == "won", () => $"he hears nothing of it: {bob["duel"]}");
    }
}
