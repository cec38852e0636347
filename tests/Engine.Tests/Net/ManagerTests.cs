/*
 * Runs a server, a client and an offline host next to each other and reads from one shared list of
 * lines what each manager went through. The constructor and the test empty that list between
 * stages, so that the next comparison sees only what came since. Another test follows a lone
 * client whose host name can't be resolved.
 */
using System.Net.Sockets;
using Engine;
using Engine.Net;

/// <summary>Managers side by side in one process, each with connections and numbers of its own.</summary>
public sealed class ManagerTests : EngineTest
{
    private static readonly List<string> lines = [];

    private class Manager : NetworkManager
    {
        protected override void RegisterMessages()
        {
            lines.Add($"{Name} registers");
            Server.EnableRequestResponse(1, 2);
            Client.EnableRequestResponse(1, 2);
            Client.RegisterResponse<EmptyMessage, EmptyMessage>(0);
            Client.RegisterMessage(0, _ => lines.Add($"{Name} message 0"));
            Server.RegisterRequest<EmptyMessage, EmptyMessage>(0, (_, _, answer) =>
            {
                answer(ResponseCode.Success, default);
                return Task.CompletedTask;
            });
        }

        public override void OnStopClient() => lines.Add($"{Name} stopped");

        public override void OnClientDisconnected(DisconnectReason reason, SocketError socketError, byte[] data)
        {
            lines.Add($"{Name} lost {reason} {data.Length}");
            // Starting again from within the handler must work: the test waits for this new
            // connection after the kick.
            Assert.True(StartClient());
        }
    }

    public ManagerTests() => lines.Clear();

    private static Manager Make(string name, int port)
    {
        var manager = new GameObject(name).Add<Manager>();
        manager.networkPort = port;
        return manager;
    }

    [Fact]
    public void A_name_that_nobody_knows_is_looked_for_while_the_game_goes_on()
    {
        var client = new NetworkClient();
        DisconnectReason? why = null;
        client.Disconnected += (reason, _, _) => why = reason;
        // Start succeeds before the name is resolved; the failure comes later, through Poll and
        // the Disconnected event.
        Assert.True(client.Start("no such host", 7770));
        Assert.True(client.IsRunning);
        for (var i = 0; i < 20_000 && why is null; i++)
        {
            client.Poll();
            Thread.Sleep(5);
        }
        Assert.Equal(DisconnectReason.UnknownHost, why);
        Assert.False(client.IsRunning);
    }

    [Fact]
    public void Each_has_its_own_life()
    {
        var central = Make("central", 0);
        Assert.True(central.StartServer());
        var player = Make("player", central.Server.Port);
        var alone = Make("alone", 0);
        Assert.True(player.StartClient() && alone.StartHost(offline: true));
        Await(() => player.IsClientConnected && alone.IsClientConnected && central.Server.Links.Count == 1);
        Assert.Equal(["central registers", "player registers", "alone registers"], lines);
        lines.Clear();

        player.Client.SendRequest<EmptyMessage, EmptyMessage>(0, default, (_, code, _) => lines.Add($"answer {code}"));
        central.Server.Send(0, 0);
        Await(() => lines.Count == 2);
        // The answer and the message may come in either order, so they are sorted first.
        Assert.Equal(["answer Success", "player message 0"], lines.Order());
        lines.Clear();

        central.Server.Disconnect(0, [1, 2, 3]);
        // Right after the kick the player may still count as connected, so a line must have been
        // added as well. No second "registers" follows, though the client starts anew.
        Await(() => player.IsClientConnected && lines.Count > 0);
        Assert.Equal(["player stopped", "player lost RemoteConnectionClose 3"], lines);
        Assert.True(alone.IsClientConnected);
        // Its host already runs a client, so a second start is refused.
        Assert.False(alone.StartClient());
        // Destroying the object has to end the client and free its place on the server.
        player.GameObject.Destroy();
        Await(() => !player.IsClient && central.Server.Links.Count == 0);
        central.StopHost();
        alone.StopHost();
    }
}
