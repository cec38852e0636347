/*
 * Leads a hero to a villager with Errand.GoNear and checks that he ends close by, turned towards
 * him and able to talk. The local function Go makes the same walk twice from one starting point.
 * The first walk finds the stopping place, the friend is put there, and the second must end beside
 * him.
 */
namespace Play;

public sealed class VisitTests : PlayTest
{
    /// <summary>Though a friend has come the same way before him and stands where he would stop.</summary>
    [Theory]
    [InlineData("Joss", 8, 7)]
    [InlineData("Hanna", 9, 6)]
    public void WhoeverIsLedToSomebodyEndsBesideHimAndCanTalk(string name, float x, float z)
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        TakeControls();
        EndBeasts();
        var template = GameInstance.PlayerCharacterEntities.Values.First();
        var friend = Manager.Assets.GetObjectInstance(template.Identity.HashAssetId, Hero.EntityTransform.Position, Quaternion.Identity)!.Get<BasePlayerCharacterEntity>()!;
        (friend.Id, friend.DataId, friend.EntityId) = ("bob", Hero.DataId, Hero.EntityId);
        Manager.Assets.NetworkSpawn(friend.Identity);
        StepUntil(() => Scenes.FindAll<NpcEntity>().Length > 0, "nobody lives here");
        var person = Scenes.FindAll<NpcEntity>().Single(npc => npc.Title.StartsWith(name, StringComparison.Ordinal));
        var start = Errand.FindGround(person.EntityTransform.Position + new Vector3(x, 0, z));
        Go();
        friend.Teleport(Hero.EntityTransform.Position, Quaternion.Identity, true);
        Go();
        var way = MapPlane.Along(person.EntityTransform.Position - Hero.EntityTransform.Position);
        Assert.Same(person, ((PlayerCharacterController)BasePlayerCharacterController.Singleton!).FindNearestNpc());
        // A dot product of 0.9 allows about 26 degrees to either side; 1.01 leaves room for
        // rounding.
        Assert.InRange(Vector3.Dot(way.Normalized(), Hero.EntityTransform.Forward), 0.9f, 1.01f);
        Assert.InRange(Vector3.Distance(friend.EntityTransform.Position, Hero.EntityTransform.Position), 0.8f, 5);

        void Go()
        {
            Hero.Teleport(start, Quaternion.Identity, true);
            Step(10);
            Errand.GoNear(person.EntityTransform.Position);
            // The walk is over after 30 frames in a row without Forward, which is 1.5 s. One frame
            // of walking sets the count back to 0, so a short halt doesn't end it.
            for (var still = 0; still < 30; still = Hero.MovementState.HasFlag(MovementState.Forward) ? 0 : still + 1)
            {
                friend.CurrentHp = 100;
                Step();
            }
        }
    }
}
