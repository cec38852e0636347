/*
 * Checks RoomToRest.IsAt by drawing random places until one is accepted for a wolf, then spoiling
 * that place, first with a post and then with a second wolf.
 */
using Engine.Space;

namespace Play;

public sealed class RestingTests : PlayTest
{
    [Fact]
    public void ABeastRestsWhereNothingReachesIntoIt()
    {
        PlayAlone(NewCharacter("Guardian", "Ada"));
        EndBeasts();
        Step(2);
        var wolf = Put("Wolf", new Vector3(112, 5.7f, 110.5f));
        // The fixed seed makes each run try the same places in the same order.
        var random = new Random(1);
        var place = Anywhere.Find(random);
        for (var tries = 0; !RoomToRest.IsAt(place, wolf); tries++)
        {
            Assert.True(tries < 100, "it finds no room anywhere");
            place = Anywhere.Find(random);
        }
        var head = place + new Vector3(1, 0.6f, 0);
        var post = new GameObject("Post");
        post.Transform.Position = head;
        post.Add<CapsuleCollider>().Radius = 0.1f;
        Assert.False(RoomToRest.IsAt(place, wolf), "a post is in its head");
        // Gone at once: the next check follows without a step.
        post.DestroyNow();
        Assert.True(RoomToRest.IsAt(place, wolf));
        Put("Wolf", place + Vector3.UnitX);
        Step(2);
        Assert.False(RoomToRest.IsAt(place, wolf), "it lies on another one");
    }
}
