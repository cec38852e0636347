namespace Play;

public sealed class ArrivingTests : TogetherTest
{
    /// <summary>They have come the same way, and each would step aside for the other.</summary>
    [Fact]
    public void FriendsWhoAreLedToSomebodyAtTheSameTimeEndBesideEachOther()
    {
        Host();
        TakeControls();
        EndBeasts();
        Line = new(0.02, 0.02, 0, 1);
        var bob = Invite("Hunter", "Bob");
        Until(() => Scenes.FindAll<NpcEntity>().Length > 0 && bob["Ada"] is not null, "nobody lives here");
        foreach (var name in new[] { "Joss", "Rhea" })
        {
            var person = Scenes.FindAll<NpcEntity>().Single(npc => npc.Title.StartsWith(name, StringComparison.Ordinal));
            var start = Errand.FindGround(person.EntityTransform.Position + new Vector3(7, 0, 9));
            Hero.Teleport(start, Quaternion.Identity, true);
            bob.Character!.Teleport(start + new Vector3(0.5f, 0, -1), Quaternion.Identity, true);
            Live(1);
            bob.Tell($"visit {name}");
            Live(0.1);
            Errand.GoNear(person.EntityTransform.Position);
            Live(4.5);
            Assert.All([Hero, bob.Character], friend => Assert.InRange(MapPlane.Along(friend.EntityTransform.Position - person.EntityTransform.Position).Length(), 1.5f, 3));
            Assert.InRange(Vector3.Distance(Hero.EntityTransform.Position, bob.Character.EntityTransform.Position), 0.5f, 4);
        }
    }
}
