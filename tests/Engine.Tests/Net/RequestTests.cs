/*
 * Sends requests from one client to one server and compares the lines that the answers leave
 * behind. The constructor connects both; a typical test then registers the handler it needs, calls
 * Ask and lets Pump run turns until a condition holds. Turn moves the stepped clock and then both
 * ends. The server has two places, and the client holds one of them from the start.
 */
using Engine;
using Engine.Net;

/// <summary>Requests over real sockets, with a clock that is stepped.</summary>
public sealed class RequestTests : EngineTest
{
    private readonly NetworkServer server = new() { ConnectionKey = "test" };
    private readonly NetworkClient client = new() { ConnectionKey = "test" };
    private readonly List<string> lines = [];

    private sealed class Listener : NetworkClient
    {
        public readonly List<ClientEventType> Heard = [];

        public override void OnClientReceive(ClientEvent happened)
        {
            Heard.Add(happened.Type);
            base.OnClientReceive(happened);
        }
    }

    private struct Words : INetRecord
    {
        public string? text;

        /// <summary>
        /// A single string holds at most 65,534 bytes on the wire, so the text goes in parts of
        /// 10,000 characters; 300,002 make 31 parts. A null text goes as a null list and comes back
        /// empty.
        /// </summary>
        public readonly void Serialize(NetWriter writer) => writer.WriteList(text?.Chunk(10_000).Select(part => new string(part)).ToList());

        public void Deserialize(NetReader reader) => text = string.Concat(reader.ReadList<string>());
    }

    public RequestTests()
    {
        Time.Provider = new SteppedTime();
        client.RegisterResponse<Words, Words>(100);
        Assert.True(server.Start(0, 2));
        Assert.True(client.Start("127.0.0.1", server.Port));
        Pump(() => client.IsConnected);
    }

    public override void Dispose()
    {
        client.Stop();
        server.Stop();
        base.Dispose();
    }

    private void Pump(Func<bool> until)
    {
        // A turn moves the clock by a millisecond, so even 20,000 turns stay below the 30 seconds
        // after which a request times out. The sleep gives the sockets real time.
        for (var i = 0; i < 20_000 && !until(); i++)
        {
            Turn();
            Thread.Sleep(5);
        }
        Assert.True(until());
    }

    private void Turn()
    {
        Step(1, 0.001);
        server.Poll();
        client.Poll();
        // Flushing comes last, so that what handlers write while polling can leave in the same
        // turn.
        server.Flush();
        client.Flush();
    }

    private void Ask(string text = "") =>
        Assert.True(client.SendRequest<Words, Words>(100, new Words { text = text }, (_, code, answer) => lines.Add($"{code} {answer.text?.Length ?? 0}")));

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_client_hears_of_everything_at_one_place(bool isLocal)
    {
        var listener = new Listener { ConnectionKey = "test" };
        var words = 0;
        listener.RegisterMessage(7, _ => words++);
        Assert.True(isLocal ? listener.Start(server) : listener.Start("127.0.0.1", server.Port));
        PumpAll(() => listener.IsConnected && server.Links.Count == 2);
        server.SendToAll(7);
        PumpAll(() => words == 1);
        server.Stop();
        PumpAll(() => !listener.IsRunning);
        Assert.Equal([ClientEventType.Connected, ClientEventType.Data, ClientEventType.Disconnected], listener.Heard);

        // Turn doesn't know the listener, so it is polled here, within the condition.
        void PumpAll(Func<bool> until) => Pump(() =>
        {
            listener.Poll();
            return until();
        });
    }

    [Fact]
    public void Nobody_keeps_a_server_busy_with_endless_requests()
    {
        var (begun, isOpen) = (0, false);
        server.RegisterRequest<Words, Words>(100, async (_, _, answer) =>
        {
            begun++;
            await Wait.Until(() => isOpen);
            answer(ResponseCode.Success, default);
        });
        for (var i = 0; i < 300; i++)
            Ask();
        // The handlers all wait for isOpen, so the number begun shows how many the server runs at
        // once: 50 of 300.
        Pump(() => begun == 50);
        for (var turns = 0; turns < 20; turns++)
            Pump(() => true);
        Assert.Equal((50, 0), (begun, lines.Count));
        // The 50 finish and make room for the other 250, which were held back and not refused.
        isOpen = true;
        Pump(() => lines.Count == 300);
        Assert.Equal("Success 0", lines.Distinct().Single());
    }

    [Fact]
    public void A_large_answer_arrives_whole_with_what_follows_it()
    {
        var extra = 0;
        server.RegisterRequest<Words, Words>(100, async (context, request, answer) =>
        {
            await Wait.Frames(3);
            // The request's reader must still be usable three frames later, since the extra number
            // behind the text is read only now.
            answer(ResponseCode.Success, new Words { text = request.text + new string('x', 300_000) }, writer => writer.WriteInt(context.Reader.ReadInt()));
        });
        client.SendRequest<Words, Words>(
            100,
            new Words { text = "ab" },
            (context, code, answer) =>
            {
                lines.Add($"{code} {answer.text!.Length}");
                extra = context.Reader.ReadInt();
            },
            extra: writer => writer.WriteInt(7));
        Pump(() => lines.Count > 0);
        Assert.Equal(["Success 300002"], lines);
        Assert.Equal(7, extra);
        Assert.Equal(0, client.PendingRequests);
    }

    [Fact]
    public void A_server_that_said_yes_before_it_knew_the_client_gets_all_it_asked()
    {
        var other = new NetworkServer { ConnectionKey = "test" };
        other.RegisterRequest<Words, Words>(100, (_, request, answer) =>
        {
            answer(ResponseCode.Success, new Words { text = request.text + "!" });
            return Task.CompletedTask;
        });
        Assert.True(other.Start(0, 1));
        using var line = new UdpRelay(server.Port, 0, 0, 0, 1);
        client.Stop();
        Assert.True(client.Start("127.0.0.1", line.Port));
        Pump(() => client.IsConnected);
        // The client already counts as connected when its packets begin to go to a server that
        // never greeted it. The question must still arrive there and be answered: "ab!" has 3
        // characters.
        line.LeadTo(other.Port);
        Ask("ab");
        Pump(() =>
        {
            other.Poll();
            other.Flush();
            return lines.Count > 0;
        });
        Assert.Equal(["Success 3"], lines);
        other.Stop();
        Pump(() => !client.IsRunning); // it was heard, so there is nobody to go on with
    }

    [Fact]
    public void Every_request_ends_once()
    {
        server.RegisterRequest<Words, Words>(100, async (_, request, answer) =>
        {
            // The handler can fail before its first await, fail after it, or answer twice. A
            // failure becomes an empty error, and of two answers the first counts.
            if (request.text == "now")
                throw new InvalidOperationException("at once");
            await Wait.Frame;
            if (request.text == "later")
                throw new InvalidOperationException("later");
            answer(ResponseCode.Error, new Words { text = "no" });
            answer(ResponseCode.Success, new Words { text = "twice" });
        });
        foreach (var text in new[] { "now", "later", "twice" })
        {
            Ask(text);
            Pump(() => lines.Count > 0);
            Assert.Equal(text == "twice" ? "Error 2" : "Error 0", Assert.Single(lines));
            lines.Clear();
        }
        for (var i = 0; i < 20; i++)
            Turn();
        Assert.Empty(lines);
    }

    [Fact]
    public void An_unknown_request_is_unimplemented()
    {
        Ask();
        Pump(() => lines.Count > 0);
        Assert.Equal(["Unimplemented 0"], lines);
        // Number 100 is registered with Words as its answer, so another answer type is turned down
        // at once: the call returns false, and the callback has already run by then.
        Assert.False(client.SendRequest<Words, EmptyMessage>(100, default, (_, code, _) => lines.Add(code.ToString())));
        Assert.Equal("Unimplemented", lines[1]);
    }

    [Fact]
    public void Asking_for_what_a_server_knows_but_does_not_serve_is_no_nonsense()
    {
        var isSound = true;
        server.Received += (_, isIntact) => isSound &= isIntact;
        // Registering the response makes number 100 known to the server, so the request counts as
        // intact though nobody serves it. Once the number is removed, the same answer comes back
        // but the message is reported as not intact.
        server.RegisterResponse<Words, Words>(100);
        Ask();
        Pump(() => lines.Count > 0);
        Assert.Equal(("Unimplemented 0", true), (lines[0], isSound));
        server.UnregisterRequest(100);
        Ask();
        Pump(() => lines.Count > 1);
        Assert.Equal(("Unimplemented 0", false), (lines[1], isSound));
    }

    [Fact]
    public void A_request_ends_with_its_connection_and_after_30_seconds_without_one()
    {
        server.RegisterRequest<Words, Words>(100, (_, _, _) => Task.CompletedTask);
        Ask();
        Turn();
        client.Stop();
        Assert.Equal(["Disconnected 0"], lines);
        // Without a connection the request is accepted and waits. It is still open at 29.9 seconds
        // and ends by 30.1, and the second Poll must not end it again.
        Ask();
        Step(1, 29.9);
        client.Poll();
        Assert.Single(lines);
        Step(1, 0.2);
        client.Poll();
        client.Poll();
        Assert.Equal(["Disconnected 0", "Timeout 0"], lines);
    }

    [Fact]
    public void A_kicked_client_learns_why_and_can_come_back()
    {
        var reason = "";
        client.Disconnected += (why, _, data) => reason = $"{why} {string.Join(' ', data)}";
        Pump(() => server.Links.Count == 1);
        // These two bytes would read as the packed number 300, yet they have to arrive just as
        // they are.
        server.Disconnect(0, [241, 60]);
        Pump(() => reason.Length > 0);
        Assert.Equal("RemoteConnectionClose 241 60", reason);
        Assert.False(client.IsRunning);
        Assert.True(client.Start("127.0.0.1", server.Port));
        Pump(() => client.IsConnected);
    }

    [Fact]
    public void A_server_without_room_or_with_another_key_refuses()
    {
        // With the wrong key both are refused. With the right one, the place held by the first
        // client leaves room for one of the two.
        foreach (var key in new[] { "wrong", "test" })
        {
            var others = new[] { new NetworkClient { ConnectionKey = key }, new NetworkClient { ConnectionKey = key } };
            var refused = 0;
            foreach (var other in others)
            {
                other.Disconnected += (why, _, _) => refused += why == DisconnectReason.ConnectionRejected ? 1 : 0;
                other.Start("127.0.0.1", server.Port);
            }
            Pump(() =>
            {
                others[0].Poll();
                others[1].Poll();
                return refused == (key == "test" ? 1 : 2);
            });
            others[0].Stop();
            others[1].Stop();
        }
    }
}
