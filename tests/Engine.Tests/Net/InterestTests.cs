/*
 * Checks which objects have subscribers as the InterestManager weighs distance, company, hiding
 * and the chosen axes. One client joins and owns the eye, and five things without an owner stand
 * in a row along z at 1, 9, 17, 25 and 33. Tests move the eye or change a setting, and Seen steps
 * the world and returns one letter per thing, x if anyone subscribes to it.
 */
using System.Numerics;
using Engine;
using Engine.Net;

/// <summary>What a client sees as it moves; the client is only a link to count by.</summary>
public sealed class InterestTests : EngineTest
{
    private readonly WorldNetworkManager world;
    private readonly InterestManager interest;
    private readonly NetworkClient client = new();
    private readonly Thing eye;
    private readonly Thing[] things = new Thing[5];

    private sealed class Thing : NetworkBehaviour;

    public InterestTests()
    {
        world = new GameObject("world").Add<WorldNetworkManager>();
        interest = world.Add<InterestManager>();
        (interest.range, interest.margin) = (10, 2);
        world.networkPort = 0;
        Assert.True(world.StartServer());
        // Comes before the eye is spawned, because the eye is given to connection 0, the first to
        // join.
        Connect(client);
        eye = Spawn(0, 0);
        for (var i = 0; i < things.Length; i++)
            things[i] = Spawn(-1, i * 8 + 1);
    }

    public override void Dispose()
    {
        client.Stop();
        world.StopServer();
        base.Dispose();
    }

    private void Connect(NetworkClient newcomer)
    {
        var before = world.Players.Count;
        Assert.True(newcomer.Start("127.0.0.1", world.Server.Port));
        Await(() => world.Players.Count > before, "he doesn't come in", meanwhile: newcomer.Poll);
        // These clients load no scene and never report ready themselves, so the test does it for
        // them.
        foreach (var player in world.Players)
            world.SetReady(player);
    }

    private Thing Spawn(long owner, float z)
    {
        var thing = new GameObject("thing").Add<Thing>();
        thing.Transform.Position = new Vector3(0, 0, z);
        world.Assets.NetworkSpawn(thing.Identity, 0, owner);
        return thing;
    }

    private string Seen()
    {
        Step(20);
        return string.Concat(things.Select(thing => thing.Identity.HasSubscribers ? 'x' : '-'));
    }

    [Fact]
    public void A_player_sees_what_is_near_his_objects()
    {
        Assert.Equal("xx---", Seen()); // 1 and 9 away
        eye.Transform.Position = new Vector3(0, 100, 20);
        // From 20 the distances are 19, 11, 3, 5 and 13. What is already seen stays up to 10 + 2,
        // so 11 stays, while 13 is too far to be new. The height of 100 doesn't count.
        Assert.Equal("-xxx-", Seen()); // 9 stays for the margin's sake
        eye.Transform.Position = new Vector3(0, 0, 33);
        Assert.Equal("---xx", Seen());
        things[4].Identity.IsHide = true;
        Assert.Equal("---x-", Seen());
        interest.IsEnabled = false;
        // Without the manager distance no longer matters, but the hidden thing stays hidden.
        Assert.Equal("xxxx-", Seen());
        interest.IsEnabled = true;
        Assert.Equal("---x-", Seen());
    }

    [Fact]
    public void A_company_sees_what_its_players_own_wherever_that_is()
    {
        var friend = new NetworkClient();
        Connect(friend);
        var (one, other) = (world.Players.First(), world.Players.Last());
        var mount = Spawn(other.ConnectionId, 300);
        (one.Company, other.Company) = (1, 2);
        Assert.DoesNotContain(one, Watchers());
        one.Company = 2;
        Assert.Contains(one, Watchers());
        // The mount at 300 is shared, but the five things are still seen only from the eye.
        Assert.Equal("xx---", Seen()); // nothing else
        Assert.Contains(one, Spawn(other.ConnectionId, 400).Identity.Subscribers); // at once
        one.Company = 0;
        // Company 0 shares nothing, so the mount is lost again.
        Assert.DoesNotContain(one, Watchers());
        friend.Stop();

        List<NetworkPlayer> Watchers()
        {
            Step(20);
            return mount.Identity.Subscribers;
        }
    }

    [Fact]
    public void On_another_plane_height_counts()
    {
        interest.axes = InterestAxes.XY;
        // Along z nothing counts now, and x and y are 0 for the eye and the things, so every
        // distance is 0. Raising the eye by 100 then puts all of them out of range.
        Assert.Equal("xxxxx", Seen());
        eye.Transform.Position = new Vector3(0, 100, 0);
        Assert.Equal("-----", Seen());
    }
}
