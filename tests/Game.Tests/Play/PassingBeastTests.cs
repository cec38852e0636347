/*
 * Sends beasts along a lane in which somebody stands still, and checks that they get past without
 * moving him. One test looks at a guest who plays in his own process, the other at the hero in a
 * game alone, where it also measures how close the beast comes.
 */
using Engine.Space;

namespace Play;

public sealed class PassingBeastTests : TogetherTest
{
    [Fact]
    public void NorIsAGuestOnHisOwnDevice()
    {
        Host();
        EndBeasts();
        var (stand, ahead) = Lane.Find(16);
        var guest = Invite("Guardian", "Bob").Character!;
        guest.Teleport(stand + ahead * 8, Quaternion.Identity, false);
        Live(1);
        var place = guest.EntityTransform.Position;
        // It starts half a step before him and is sent to 7 beyond him, so the way leads right
        // through.
        var deer = Release("Deer", place - ahead * 0.5f, place + ahead * 7);
        // Measured along the lane: it must be more than 5 beyond him.
        Until(() => Vector3.Dot(deer.EntityTransform.Position - place, ahead) > 5, "it doesn't pass");
        Live(0.5);
        Assert.InRange(Vector3.Distance(place, guest.EntityTransform.Position), 0, 0.1f);
    }

    /// <summary>They go around who stands in their way, and through him if there is no time for that.</summary>
    [Theory]
    [InlineData("Deer", 6, 0.6f)]
    [InlineData("Deer", 0.5f, 0)]
    [InlineData("Bear", 6, 0.6f)]
    public void NobodyIsShovedByABeastThatRunsBy(string kind, float away, float room)
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        EndBeasts();
        var (stand, ahead) = Lane.Find(16);
        var place = stand + ahead * 8;
        Hero.Teleport(place, Quaternion.Identity, false);
        Step(40);
        // Read again after he has settled, or the drop to the ground would count as a shove.
        place = Hero.EntityTransform.Position;
        var beast = Release(kind, place - ahead * away, place + ahead * 7);
        var nearest = float.PositiveInfinity;
        for (var i = 0; i < 300; i++)
        {
            Step(1, 1 / 60.0);
            // Looked at in each of the 300 frames, 5 seconds in all, as the closest moment lies
            // somewhere in the middle of the run.
            nearest = MathF.Min(nearest, MapPlane.Along(beast.EntityTransform.Position - Hero.EntityTransform.Position).Length());
        }
        Assert.InRange(Vector3.Distance(place, Hero.EntityTransform.Position), 0, 0.1f);
        Assert.True(Vector3.Dot(beast.EntityTransform.Position - place, ahead) > 5, "it doesn't pass");
        Assert.InRange(nearest, room, 8);
    }

    /// <summary>
    /// Takes away the beast's own will and sends it to a place, so that nothing but the given way
    /// decides where it runs.
    /// </summary>
    private BaseMonsterCharacterEntity Release(string kind, Vector3 place, Vector3 destination)
    {
        var beast = Put(kind, place);
        beast.Get<MonsterActivityComponent>()!.Enabled = false; // it has no other plans
        Step();
        beast.SetExtraMovementState(ExtraMovementState.None);
        beast.PointClickMovement(destination);
        return beast;
    }
}
