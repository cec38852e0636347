/*
 * Runs a NetworkServer and NetworkClient over loopback sockets and checks who is let in, how
 * messages are grouped into frames and how repeated first packets are taken. Nothing moves by
 * itself: Until polls and flushes both ends in turn until a condition holds, so each expectation
 * about the other end has to go through it. Every test starts the server on port 0 and reads the
 * port it got from server.Port, which is why the server has to start before a client can.
 */
using System.Net;
using System.Net.Sockets;
using Engine.Net;

/// <summary>Links between servers: who may come, and what a frame is.</summary>
public sealed class ClusterLinkTests : EngineTest
{
    private readonly NetworkServer server = new() { ConnectionKey = "key", Secret = "secret", ListenAddress = "127.0.0.1", SendsWholeFrames = true };

    public override void Dispose()
    {
        server.Stop();
        base.Dispose();
    }

    [Theory]
    [InlineData("key", "secret", true)]
    [InlineData("key", "other", false)]
    [InlineData("key", "", false)]
    [InlineData("other", "secret", false)]
    public void OnlyWhoKnowsTheSecretIsLetIn(string key, string secret, bool isWelcome)
    {
        var client = Connect(key, secret);
        DisconnectReason? why = null;
        client.Disconnected += (reason, _, _) => why = reason;
        // Ends on either outcome, so that a refusal is compared below and doesn't run into the
        // time limit.
        Until(client, () => client.IsConnected || why is not null);
        Assert.Equal((isWelcome, isWelcome ? null : DisconnectReason.ConnectionRejected), (client.IsConnected, why));
        if (isWelcome)
        {
            Until(client, () => server.GetName(0) != ""); // the server hears of it later
            Assert.Equal("map 1", server.GetName(0));
        }
        client.Stop();
    }

    [Fact]
    public void AFrameArrivesInOneGoHoweverLargeItIs()
    {
        var client = Connect("key", "secret");
        List<int> sizes = [], frames = [];
        server.RegisterMessage(5, message => sizes.Add(message.Reader.Remaining));
        // Raised once per frame, after its messages: it notes how many messages have been heard so
        // far, or -1 for a frame that wasn't intact.
        server.Received += (_, isIntact) => frames.Add(isIntact ? sizes.Count : -1);
        Until(client, () => client.IsConnected);

        for (var i = 0; i < 400; i++)
            client.Send(5, writer => writer.WriteRaw(new byte[10_000]));
        client.Flush();
        client.Send(5);
        client.Send(6); // nobody knows this one
        client.Flush();
        client.Send(5);
        Until(client, () => frames.Count == 3);
        // The first flush carries 400 messages. The second carries one known and one unknown
        // message and counts as broken, yet its known one was heard as number 401. The third,
        // flushed by Until, brings 402, so the link outlives a broken frame.
        Assert.Equal([400, -1, 402], frames);
        Assert.Equal(4_000_000, sizes.Sum());
        client.Stop();
    }

    // As after a moment in which the server stood still.
    [Fact]
    public void WhoKnocksSeveralTimesAtOnceIsHeard()
    {
        Assert.True(server.Start(0, 100));
        var heard = 0;
        server.RegisterMessage(5, _ => heard++);
        for (var i = 1; i <= 60; i++)
        {
            // The client talks to door and the server to way. The test carries packets between
            // them, so it can repeat the client's first one at will.
            using var door = new UdpClient(new IPEndPoint(IPAddress.Loopback, 0));
            using var way = new UdpClient("127.0.0.1", server.Port);
            var client = new NetworkClient { ConnectionKey = "key", Secret = "secret", SendsWholeFrames = true };
            Assert.True(client.Start("127.0.0.1", ((IPEndPoint)door.Client.LocalEndPoint!).Port));
            var from = new IPEndPoint(IPAddress.Loopback, 0);
            client.Poll();
            // Also fills in the client's own address, to which the server's answers are sent
            // further down.
            var knock = door.Receive(ref from);
            for (var times = 0; times < 20; times++)
            {
                way.Send(knock);
                server.Poll();
            }
            var isSent = false;
            Until(client, () =>
            {
                while (door.Available > 0)
                    way.Send(door.Receive(ref from));
                // Hides the field of the same name; Receive overwrites it with the sender's
                // address.
                var server = new IPEndPoint(IPAddress.Loopback, 0);
                while (way.Available > 0)
                    door.Send(way.Receive(ref server), from);
                if (client.IsConnected && !isSent)
                    client.Send(5);
                // Set in the same call that sends, so each client sends one message and heard
                // grows by exactly one per round.
                isSent |= client.IsConnected;
                return heard == i;
            });
            client.Stop();
        }
    }

    [Fact]
    public void AnAddressOfAnotherMachineCantBeListenedAt()
    {
        // Lies in a range reserved for documentation, so the machine that runs the test shouldn't
        // own it and binding fails. The same server object can still be started afterwards.
        server.ListenAddress = "192.0.2.1";
        Assert.False(server.Start(0, 4));
        server.ListenAddress = "";
        Assert.True(server.Start(0, 4));
    }

    private NetworkClient Connect(string key, string secret)
    {
        Assert.True(server.Start(0, 4));
        var client = new NetworkClient { ConnectionKey = key, Secret = secret, Name = "map 1", SendsWholeFrames = true };
        Assert.True(client.Start("127.0.0.1", server.Port));
        return client;
    }

    private void Until(NetworkClient client, Func<bool> holds)
    {
        // Gives up after 20,000 rounds, at least 20 seconds. The condition is asked once more
        // after the loop, so it must still hold when called again.
        for (var i = 0; i < 20_000 && !holds(); i++)
        {
            server.Poll();
            client.Poll();
            server.Flush();
            client.Flush();
            Thread.Sleep(1);
        }
        Assert.True(holds());
    }
}
