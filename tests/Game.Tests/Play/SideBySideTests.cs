/*
 * Lets a host and an invited friend strike one wolf and checks that they spread out and then stay
 * put. The wolf's activity is off and he is healed at each blow, while the local function Pass
 * refills the hero, so the fight can't end early. After seven seconds the distance between the two
 * is checked, and then five more seconds are watched for swaying and for blows. The cases vary the
 * frame rate, the delay and the starting place.
 */
namespace Play;

/// <summary>Friends who go for one beast would strike it from one spot.</summary>
public sealed class SideBySideTests : TogetherTest
{
    private const float Apart = 0.75f; // metres: shoulders touch, and no more

    [Theory]
    [InlineData(30, 0, false)]
    [InlineData(144, 0, false)]
    [InlineData(50, 0.15, false)]
    [InlineData(50, 0.15, true)]
    public void TwoWhoFightOneBeastStandBesideEachOther(int framesPerSecond, double delay, bool areThereAlready)
    {
        Host();
        Line = new(0, delay, delay / 5, 3);
        var bob = Invite("Guardian", "Bob");
        EndBeasts();
        var (place, ahead) = Lane.Find(25);
        var wolf = Put("CampGuard", place + ahead * 9);
        wolf.Get<MonsterActivityComponent>()!.Enabled = false;
        // Both get the very same spot, either at the start of the lane or 1.4 m before the wolf,
        // so any distance between them later is their own doing.
        foreach (var player in new[] { Hero, bob.Character! })
            player.Teleport(areThereAlready ? wolf.EntityTransform.Position - ahead * 1.4f : place, Angles.LookRotation(ahead), true);
        Live(1);
        ((PlayerCharacterController)BasePlayerCharacterController.Singleton!).SetTarget(wolf);
        bob.Tell($"fight on with {wolf.ObjectId}");
        var blows = 0;
        // Counts blows of both fighters together and restores the wolf's health each time.
        wolf.onReceivedDamage += (_, _, _, _, _, _, _, _, _, _) => (blows, wolf.CurrentHp) = (blows + 1, wolf.MaxHp);
        Pass(7);
        Assert.InRange(MapPlane.Along(Hero.EntityTransform.Position - bob.Character!.EntityTransform.Position).Length(), Apart, 4);

        // Nobody sways to and fro afterwards, and both go on striking.
        var (before, his, way, since) = (Hero.EntityTransform.Position, bob.Character.EntityTransform.Position, 0f, blows);
        for (var i = 0; i < 5 * framesPerSecond; i++)
        {
            Pass(1.0 / framesPerSecond);
            way += Vector3.Distance(before, Hero.EntityTransform.Position) + Vector3.Distance(his, bob.Character.EntityTransform.Position);
            (before, his) = (Hero.EntityTransform.Position, bob.Character.EntityTransform.Position);
        }
        // The ways of both, added up over five seconds, may come to 1 m at most. Swaying adds up
        // here even if each returns to his spot.
        Assert.InRange(way, 0, 1);
        Assert.InRange(blows - since, 6, 40);

        void Pass(double seconds)
        {
            // Turns seconds into frames of the given rate: 7 seconds at 30 are 210 steps, and the
            // 1 / framesPerSecond used above is a single one.
            for (var i = 0; i < seconds * framesPerSecond; i++)
            {
                Step(1, 1.0 / framesPerSecond);
                (Hero.CurrentHp, Hero.CurrentStamina) = (Hero.MaxHp, Hero.MaxStamina);
            }
        }
    }
}
