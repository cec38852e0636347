using System.Globalization;
using Brevant;

namespace Play;

/// <summary>Friends who are led to one place would end in each other, or one behind the other, which looks the same.</summary>
public sealed class ArrivingTogetherTests : TogetherTest
{
    private const string Find = "FindForRhea"; // to a thing that lies beside a fire

    [Fact]
    public void TwoWhoAreLedToOnePlaceSoonStandBesideEachOther()
    {
        Host();
        Line = new(0, 0.05, 0.01, 3);
        var bob = Invite("Hunter", "Bob");
        EndBeasts();
        PartyQuestion.Ask(bob.Character!.Id, true, () => { });
        bob.Tell("join them");
        Until(() => bob["party"] == "Ada Bob", "he joins no party");
        foreach (var player in new[] { Hero, bob.Character })
            player.Quests.Add(new() { dataId = BaseGameData.MakeDataId(Find) });
        var portal = Scenes.FindAll<WarpPortalEntity>().First(portal => portal.warpToMapInfo.Exists()).Transform.Position;
        var thing = QuestPlaces.Of(Hero.Quests[^1]).Place!.Value;
        foreach (var later in new[] { 0, 0.1, 0.5 })
        {
            Arrive(portal + new Vector3(0, 0, 14), later, () => Errand.GoNear(portal), LeadTo(portal));
            foreach (var way in new Vector3[] { new(12, 0, 0), new(0, 0, -12) })
                Arrive(thing + way, later, () => Errand.Go(QuestPlaces.Of(Hero.Quests[^1])), $"seek {Find}");
        }

        void Arrive(Vector3 start, double later, Action go, string order)
        {
            foreach (var player in new[] { Hero, bob.Character })
                player.Teleport(Errand.FindGround(start), Quaternion.Identity, true);
            Live(1);
            go();
            Live(later);
            bob.Tell(order);
            Live(1);
            Until(() => ((Hero.MovementState | bob.Character.MovementState) & MovementState.Forward) == 0, "they never arrive");
            Live(2);
            var apart = MapPlane.Along(bob.Character.EntityTransform.Position - Hero.EntityTransform.Position);
            var aside = MathF.Abs(Vector3.Dot(apart, Hero.EntityTransform.Right));
            Assert.True(apart.Length() is > 1 and < 3 && aside > 0.75f, $"from {start}, {later} s later: {apart.Length()} m apart, {aside} m aside");
        }
    }

    [Fact]
    public void AGuestWhoIsLedToAPortalFromAfarStopsBeforeItAndReadsWhoLeadsOn()
    {
        Host();
        Line = new(0.05, 0.15, 0.02, 3);
        var bob = Invite("Hunter", "Bob");
        EndBeasts();
        var portal = Scenes.FindAll<WarpPortalEntity>().First(portal => portal.warpToMapInfo.Exists()).Transform.Position;
        bob.Character!.Teleport(Errand.FindGround(new(112, 0, 110)), Quaternion.Identity, true);
        Live(2);
        bob.Tell(LeadTo(portal));
        Until(() => Away() < 10, "he doesn't go there");
        Live(4);
        Assert.InRange(Away(), 3, 6);
        Assert.Equal("To The Highlands: your host goes first and takes you along", bob["told"]);

        float Away() => MapPlane.Along(bob.Character.EntityTransform.Position - portal).Length();
    }

    private static string LeadTo(Vector3 place) => string.Create(CultureInfo.InvariantCulture, $"go near {place.X} {place.Y} {place.Z}");
}
