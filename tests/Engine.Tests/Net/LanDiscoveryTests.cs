/*
 * Runs LanDiscovery between objects of one process over a real port. The first test lets two
 * searchers, one with the host's game number and one with another, listen until three answers are
 * in. The second lets a network client knock at a server that can't answer yet and checks that the
 * guest's discovery keeps him waiting until he is let in.
 */
using Engine;
using Engine.Net;

public class LanDiscoveryTests : EngineTest
{
    [Fact]
    public void A_client_finds_the_hosts_of_its_game()
    {
        // The process id spreads test runs over the ports 24000 to 33999: process 123456 takes
        // 27456.
        var port = 24_000 + Environment.ProcessId % 10_000;
        LanDiscovery Make(int gameNumber)
        {
            var made = new GameObject("discovery").Add<LanDiscovery>();
            (made.port, made.gameNumber, made.interval) = (port, gameNumber, 0.05f);
            return made;
        }
        var host = Make(5);
        host.data = "{\"id\":\"a\"}";
        Assert.True(host.StartServer());
        var found = new List<string>();
        // An answer to the stranger would put a text into the list that differs from the host's
        // data, and the last check would fail.
        var (client, stranger) = (Make(5), Make(6));
        client.ReceivedBroadcast += (_, data) => found.Add(data);
        stranger.ReceivedBroadcast += (_, data) => found.Add("stranger");
        Assert.True(client.StartClient() && stranger.StartClient());
        Await(() => found.Count >= 3, "nobody answers");
        client.StopClient();
        stranger.StopClient();
        host.StopServer();
        Assert.Equal(3, found.Count);
        Assert.All(found, data => Assert.Equal(host.data, data));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_knocks_at_a_host_that_is_not_ready_waits_for_it(bool isOnTheWay)
    {
        var host = new GameObject("host").Add<LanDiscovery>();
        var guest = new GameObject("guest").Add<LanDiscovery>();
        host.port = guest.port = 24_000 + Environment.ProcessId % 10_000;
        guest.interval = 0.05f;
        Assert.True(host.StartServer(isOnTheWay));
        var (server, client) = (new NetworkServer(), new NetworkClient { Patience = 1 });
        Assert.True(server.Start(0, 2));
        var door = server.Port;
        // Either the server is closed, with its number kept in door for a second start, or it
        // stays open and isn't polled before the second wait.
        if (isOnTheWay)
            server.Stop(); // he hasn't begun
        else
            host.IsEnabled = false; // no frame comes
        Assert.True(client.Start("127.0.0.1", door));
        guest.WaitFor(client);
        Await(() => client.Waits > 1, "he gives up", meanwhile: () =>
        {
            client.Poll();
            Assert.True(client.IsRunning, "he gives up");
        });
        Assert.True(guest.IsHostAwaited);
        Assert.True(!isOnTheWay || server.Start(door, 2));
        Await(() => client.IsConnected, "he isn't let in", meanwhile: () =>
        {
            server.Poll();
            client.Poll();
        });
        Assert.False(guest.IsHostAwaited);
        client.Stop();
        server.Stop();
        host.StopServer();
        guest.StopClient();
    }
}
