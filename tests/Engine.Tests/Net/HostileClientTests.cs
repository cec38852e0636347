/*
 * Sets a hosted world against a client that sends broken, forbidden or far too many messages, and
 * checks that the server drops them, keeps its state and goes on serving others. The hostile
 * client joins in the constructor and owns the door, so that its messages can pass the check of
 * ownership and reach the checks behind it. Samples builds well-formed messages, which tests send
 * whole, cut short or altered by Spoil. Turn drives one client together with the world until a
 * condition holds.
 */
using System.Numerics;
using Engine;
using Engine.Net;

/// <summary>A client of which every byte is a lie, beside an honest one.</summary>
public sealed class HostileClientTests : EngineTest
{
    private const ushort Chat = 102;
    private const ushort Echo = 100;

    private readonly WorldNetworkManager world;
    private readonly Door door;
    private readonly NetworkClient hostile = new();
    private readonly List<LogLine> log = [];
    /// <summary>
    /// A fixed seed, so that a failing run meets the same choices when it is repeated.
    /// </summary>
    private readonly Random random = new(7);

    private sealed class Door : NetworkBehaviour
    {
        /// <summary>
        /// Adds the number of notes in the list, so sample 6 with its two notes raises Calls by 2.
        /// </summary>
        private static readonly RemoteCall<Door, List<Note>> server = new(IsOpen, (door, notes) => door.Calls += notes.Count);
        /// <summary>
        /// Open to no client, not even the owner: a count above zero means that a client's call got
        /// through.
        /// </summary>
        private static readonly RemoteCall<Door, int> all = new(CallTarget.All, (door, _) => door.Forbidden++);

        /// <summary>
        /// The only value here that its owner may set, and only while IsOpen holds; gold and notes
        /// have no such rule and must keep their contents.
        /// </summary>
        public readonly SyncField<Vector3> aim = new() { OwnerNeeds = IsOpen };
        public readonly SyncField<int> gold = new(50);
        public readonly SyncList<Note> notes = [];

        public int Calls;
        public int Forbidden;
        public bool isClosed;

        /// <summary>
        /// Asked anew for each call or value, so that setting isClosed in the middle of a test
        /// takes effect.
        /// </summary>
        private static bool IsOpen(NetworkIdentity asked) => !asked.Get<Door>()!.isClosed;
    }

    private struct Note : INetRecord
    {
        public List<int>? numbers;
        public string? text;

        public readonly void Serialize(NetWriter writer)
        {
            writer.WriteList(numbers);
            writer.WriteString(text);
        }

        /// <summary>
        /// Must read in the order in which Serialize writes, numbers and then text, as nothing in
        /// the data names the fields.
        /// </summary>
        public void Deserialize(NetReader reader)
        {
            numbers = reader.ReadList<int>();
            text = reader.ReadString();
        }
    }

    public HostileClientTests()
    {
        world = new GameObject("world").Add<WorldNetworkManager>();
        world.networkPort = 0;
        Assert.True(world.StartHost());
        world.Server.RegisterMessage<Note>(Chat, (_, note) => Assert.NotNull(note.text));
        world.Server.RegisterRequest<Note, Note>(Echo, (_, note, answer) =>
        {
            answer(ResponseCode.Success, note);
            return Task.CompletedTask;
        });
        // After the start, so that the log holds no lines from starting the host, but before the
        // client joins.
        Log.Written += log.Add;
        Join(hostile);
        door = new GameObject("door").Add<Door>();
        // Connection 1 is the hostile client, the first to join after the host's own; the next
        // line makes sure of it.
        world.Assets.NetworkSpawn(door.Identity, 0, 1);
        Assert.Equal(1, door.ConnectionId);
    }

    public override void Dispose()
    {
        // Taken off first, so that lines written while stopping aren't collected.
        Log.Written -= log.Add;
        hostile.Stop();
        world.StopHost();
        base.Dispose();
    }

    private void Join(NetworkClient client)
    {
        Assert.True(client.Start("127.0.0.1", world.Server.Port));
        Turn(client, () => client.IsConnected && world.Server.Links.Any(link => link.Address == "127.0.0.1"));
        Turn(client, () => true);
    }

    private static void Turn(NetworkClient client, Func<bool> until)
    {
        // Runs at least one round even if the condition already holds, so Turn(client, () => true)
        // means exactly one round. It gives up after 20,000. Only the given client is polled; any
        // other one stands still meanwhile, while the step moves the world and its server.
        for (var i = 0; i == 0 || i < 20_000 && !until(); i++)
        {
            client.Poll();
            client.Flush();
            Step(1, 0.01);
            Thread.Sleep(5);
        }
        Assert.True(until());
    }

    /// <summary>One sound message of each kind that a client may send.</summary>
    private List<byte[]> Samples()
    {
        var note = new Note { numbers = [1, 2, 3], text = "hello" };
        byte[] Make(params Action<NetWriter>[] parts)
        {
            var writer = new NetWriter();
            foreach (var part in parts)
                part(writer);
            return writer.ToArray();
        }
        // Returns an action and doesn't write at once, so that Make can string it together with
        // other writers in one message.
        Action<NetWriter> Packed(params uint[] numbers) => writer =>
        {
            foreach (var number in numbers)
                writer.WritePackedUInt(number);
        };
        // The order counts, since tests pick entries by index: 5 sets aim to Vector3.One and 6
        // calls the door with two notes. The list is built anew on each call and carries the
        // door's current ObjectId.
        return
        [
            Make(Packed(0, 0, 5, 2)), // enters
            Make(Packed(0, 1, 6)), // is ready
            Make(Packed(0, Echo, 7), writer => note.Serialize(writer)),
            Make(Packed(1, 7, 0), writer => note.Serialize(writer)), // answers what nobody asked
            Make(Packed(Chat), writer => note.Serialize(writer)),
            Make(Packed(8, door.ObjectId, 0), writer => writer.WriteByte(1), writer => writer.WriteUShort(9), writer => writer.WriteVector3(Vector3.One)),
            Make(Packed(9, door.ObjectId, 0, 0), writer => writer.WriteList<Note>([note, note])),
            Make(Packed(9, door.ObjectId, 0, 1, 2)), // a call that only the server may start
            Make(Packed(10), writer => writer.WriteDouble(1)),
            Make(Packed(99, 3, Chat, 0, 0, 1, 99), writer => writer.WriteInt(-1)),
        ];
    }

    private byte[] Spoil(byte[] message)
    {
        // Works on a copy, so that the samples stay sound for later rounds.
        var bytes = message.ToArray();
        switch (random.Next(4))
        {
            case 0:
                // Keeps at least one byte and loses at least one, because the upper bound of Next
                // is exclusive.
                return bytes[..random.Next(1, bytes.Length)];
            case 1:
                // Leaves a random beginning intact and fills the rest with noise, so that many
                // messages get past their first fields before they go wrong.
                random.NextBytes(bytes.AsSpan(random.Next(bytes.Length)));
                return bytes;
            case 2:
                bytes[random.Next(bytes.Length)] = 255;
                return bytes;
            default:
                var more = new byte[random.Next(1, 3000)];
                random.NextBytes(more);
                return [.. bytes, .. more];
        }
    }

    [Fact]
    public void Nonsense_is_dropped_and_told_once_while_others_play_on()
    {
        var samples = Samples();
        var writer = new NetWriter();
        var honest = new NetworkClient();
        Join(honest);
        honest.RegisterResponse<Note, Note>(Echo);
        // Measured once both clients have joined, and after a collection, so that the comparison
        // at the end shows what the nonsense left behind.
        var before = GC.GetTotalMemory(true);
        for (var round = 0; round < 500; round++)
        {
            // 500 rounds of 50 make 25,000 spoilt packets, spread over all four values that the
            // cast can give.
            for (var i = 0; i < 50; i++)
            {
                writer.Reset();
                writer.WriteRaw(Spoil(samples[random.Next(samples.Count)]));
                hostile.SendPacket(writer, (Delivery)random.Next(4));
            }
            hostile.Poll();
            hostile.Flush();
            Step(1, 0.01);
            Thread.Sleep(1);
        }
        var answer = "";
        honest.SendRequest<Note, Note>(Echo, new Note { text = "still there?" }, (_, code, note) => answer = $"{code} {note.text}");
        Turn(honest, () => answer.Length > 0);
        honest.Stop();
        Assert.Equal("Success still there?", answer);
        // One complaint for all the nonsense, so that a client can't fill the log. Calls and aim
        // aren't compared here, because a spoilt message may still be a valid one.
        Assert.Single(log, line => line.Kind != LogKind.Info && line.Text.Contains("Server"));
        Assert.DoesNotContain(log, line => line.Kind > LogKind.Warning);
        Assert.Equal(0, door.Forbidden);
        Assert.Equal(50, door.gold.Value);
        Assert.Empty(door.notes);
        Assert.True(GC.GetTotalMemory(true) - before < 100_000_000);
    }

    [Fact]
    public void A_flood_waits_in_order_while_others_are_served()
    {
        const int Messages = 3000;
        var (heard, frames, busiest) = (new List<int>(), new Dictionary<long, int>(), 0);
        world.Server.RegisterMessage(Chat, context =>
        {
            heard.Add(context.Reader.ReadInt());
            // Counts the messages heard in the current frame and keeps the highest count of any
            // frame.
            busiest = Math.Max(busiest, frames[Time.Frame] = frames.GetValueOrDefault(Time.Frame) + 1);
        });
        var honest = new NetworkClient();
        Join(honest);
        honest.RegisterResponse<Note, Note>(Echo);
        // The lambda shares one i with the whole loop, so the numbers come out right only because
        // Send runs it before returning.
        for (var i = 0; i < Messages; i++)
            hostile.Send(Chat, writer => writer.WriteInt(i));
        Turn(hostile, () => heard.Count > 0);
        var isAnswered = false;
        honest.SendRequest<Note, Note>(Echo, new Note { text = "hello" }, (_, _, _) => isAnswered = true);
        Turn(honest, () => isAnswered);
        // Shows that the honest request was answered while the flood was still waiting, and not
        // after it.
        Assert.True(heard.Count < Messages, "the others had to wait");
        Turn(hostile, () => heard.Count == Messages);
        Assert.Equal(Enumerable.Range(0, Messages), heard);
        // At most 50 messages are heard in a frame, so the 3,000 take at least 60 frames.
        Assert.InRange(busiest, 1, 50);
        honest.Stop();
    }

    [Fact]
    public void Who_sends_without_end_is_cut_off()
    {
        var much = new byte[60_000];
        for (var i = 0; i < 400 && hostile.IsConnected; i++)
        {
            // Five times 60,000 bytes a round, with the world stepping only every 20th round, lets
            // about 6,000,000 bytes pile up between two steps.
            for (var j = 0; j < 5; j++)
                hostile.Send(Chat, writer => writer.WriteRaw(much));
            hostile.Poll();
            hostile.Flush();
            Thread.Sleep(1);
            if (i % 20 == 0)
                Step(1, 0.01);
        }
        Turn(hostile, () => !hostile.IsConnected);
        // The host's own link is the one that stays.
        Assert.Single(world.Server.Links);
    }

    [Fact]
    public void Who_is_sent_away_is_heard_no_more()
    {
        var heard = 0;
        world.Server.RegisterMessage(Chat, context =>
        {
            heard++;
            world.Server.Disconnect(context.ConnectionId);
        });
        for (var i = 0; i < 100; i++)
            hostile.Send(Chat, writer => writer.WriteInt(i));
        Turn(hostile, () => !hostile.IsConnected);
        // The other 99 messages were sent before the cut, and none of them may be heard after it.
        Assert.Equal(1, heard);
    }

    /// <summary>
    /// The limits are 1,000 entries and 4,096 letters. The first row meets both exactly; each of
    /// the others exceeds one of them by one.
    /// </summary>
    [Theory]
    [InlineData(1000, 4096, true)]
    [InlineData(1001, 1, false)]
    [InlineData(1, 4097, false)]
    public void Lists_and_texts_of_strangers_have_an_end(int entries, int letters, bool isTaken)
    {
        var notes = 0;
        world.Server.RegisterMessage<Note>(Chat, (_, _) => notes++);
        hostile.Send(Chat, new Note { numbers = [.. new int[entries]], text = new string('a', letters) });
        // A sound note behind the doubtful one: it must arrive in either case, so a refused
        // message doesn't cost the link. That makes 2 notes or 1.
        hostile.Send(Chat, new Note { numbers = [], text = "" });
        Turn(hostile, () => notes == (isTaken ? 2 : 1));
        // Catches a note that comes late, which would lift the count after the wait above has
        // ended.
        for (var i = 0; i < 5; i++)
            Turn(hostile, () => true);
        Assert.Equal(isTaken ? 2 : 1, notes);
    }

    [Fact]
    public void A_cut_off_message_has_no_effect()
    {
        var writer = new NetWriter();
        foreach (var sample in Samples())
        {
            // Sends every beginning of the sample, from one byte to all but the last.
            for (var length = 1; length < sample.Length; length++)
            {
                writer.Reset();
                writer.WriteRaw(sample.AsSpan(0, length));
                hostile.SendPacket(writer);
            }
        }
        Turn(hostile, () => true);
        for (var i = 0; i < 20; i++)
            Turn(hostile, () => true);
        Assert.Equal(0, door.Calls);
        Assert.Equal(Vector3.Zero, door.aim.Value);
        // The whole message has its effect, which shows that the link was still alive and that the
        // cut ones were really refused.
        writer.Reset();
        writer.WriteRaw(Samples()[6]);
        hostile.SendPacket(writer);
        Turn(hostile, () => door.Calls == 2);
    }

    [Fact]
    public void Its_object_must_be_what_a_call_or_value_needs()
    {
        door.isClosed = true;
        door.aim.Value = Vector3.UnitZ;
        Step(5, 0.1);
        Say(6);
        Say(5);
        // No effect can't be waited for as a condition, so a fixed number of rounds gives both
        // messages time to arrive.
        for (var i = 0; i < 20; i++)
            Turn(hostile, () => true);
        Assert.Equal((0, Vector3.UnitZ), (door.Calls, door.aim.Value));
        door.isClosed = false;
        Say(6);
        // Exactly 2: had the refused call been held back and run now, it would be 4.
        Turn(hostile, () => door.Calls == 2);

        void Say(int sample)
        {
            var writer = new NetWriter();
            writer.WriteRaw(Samples()[sample]);
            hostile.SendPacket(writer);
        }
    }
}
