/*
 * Floods the central server with made-up requests over three connections: one that hasn't signed
 * in, one that has, and one at the door for servers that never said who it is. Afterwards no error
 * may have been logged and no user or character made, and the honest user must still be served.
 */
using Engine.Net;
using Torvane.MMO;

namespace Online;

public sealed class HostileTests : CentralTest
{
    private const int Numbers = 30;

    private static void Scribble(NetworkClient client)
    {
        var scribbler = new Scribbler(client, MMOMessageTypes.Request);
        for (var round = 0; round < 40; round++)
        {
            // Types 0 to 29 go out in each of the 40 rounds, with the flag true in the even ones.
            for (ushort type = 0; type < Numbers; type++)
                scribbler.Send(type, round % 2 == 0);
            client.Poll();
            client.Flush();
            Step(1, 0.01);
        }
    }

    [Fact]
    public void NonsenseAtTheDoorsOpensNothing()
    {
        var errors = new List<string>();
        void Listen(LogLine line)
        {
            if (line.Kind > Engine.LogKind.Warning)
                errors.Add(line.Text);
        }
        var honest = SignIn("ada");
        var machine = TestServer.Start(Central, CentralServerPeerType.MapSpawnServer);
        Await(() => machine.Answer == UITextKeys.NONE, "the machine isn't accepted");
        // Counted after Ada has signed in, so the one more that is expected below is Mallory's own
        // account.
        var users = Database.Users.Count;
        Log.Written += Listen;
        Scribble(Connect().Client);
        Scribble(SignIn("mallory").Client);
        var stranger = new NetworkClient { ConnectionKey = ClusterServer.Key };
        Assert.True(stranger.Start("127.0.0.1", Central.ClusterServer.Port));
        Await(() =>
        {
            stranger.Poll();
            stranger.Flush();
            return stranger.IsConnected;
        }, "the stranger isn't heard");
        Scribble(stranger);
        stranger.Stop();
        Log.Written -= Listen;
        Assert.Empty(errors.Distinct());
        Assert.Equal((users + 1, 0), (Database.Users.Count, Database.Characters.Count));
        Assert.Equal(UITextKeys.NONE, Create(honest, "Ada"));
        Assert.False(Central.ClusterServer.TryGetMapServer("", "", out _));
    }
}
