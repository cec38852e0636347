/*
 * Speaks just enough of the game's protocol to pass for a client. The socket works in manual mode,
 * so Live has to be called regularly for anything to be received or sent. Once connected, Live
 * asks to enter; ReadMessage answers the first response with the scene number, and the second sets
 * IsIn. From then on what arrives is merely counted. ObjectId, From and To are set from outside,
 * and without an ObjectId the player doesn't run.
 */
using System.Numerics;
using Engine;
using Engine.Net;
using LiteNetLib;
using Torvane;

/// <summary>Enters a map with a token, runs to and fro there if it is told to, and throws away what it hears.</summary>
internal sealed class ClusterPlayer
{
    private const float Speed = 4;
    /// <summary>
    /// The first three are kinds of messages, the last two are types of requests, which is why 0
    /// and 1 appear twice.
    /// </summary>
    private const ushort Request = 0;
    private const ushort Response = 1;
    private const ushort Batch = 99;
    private const ushort EnterGame = 0;
    private const ushort ClientReady = 1;

    private readonly NetManager socket;
    /// <summary>
    /// Used again for each message, so writing has to begin with Reset.
    /// </summary>
    private readonly NetWriter message = new();
    private readonly string id;
    private bool hasAsked;
    /// <summary>
    /// How far he is on the way there and back, from 0 to twice the distance.
    /// </summary>
    private double way;
    private int messages;

    /// <summary>Its account, character and token are called alike.</summary>
    public ClusterPlayer(string id, int port)
    {
        this.id = id;
        var listener = new EventBasedNetListener();
        listener.NetworkReceiveEvent += (_, data, _, _) =>
        {
            Received += data.AvailableBytes;
            if (!IsIn)
                Read(data.GetRemainingBytes());
        };
        // Whoever had to wait too long in the rush tries again.
        listener.PeerDisconnectedEvent += (_, _) =>
        {
            (hasAsked, IsIn) = (false, false);
            // Both flags are cleared first, so that Live asks again on the new connection. The
            // socket is assigned further down, but events are raised in Live, when it is there.
            Knock.At(socket!, port);
        };
        // The reader is recycled after the event, so Read works on a copy of the bytes. The
        // timeout is in milliseconds, ten minutes.
        socket = new NetManager(listener) { ChannelsCount = 16, AutoRecycle = true, DisconnectTimeout = 600_000 };
        socket.StartInManualMode(0);
        Knock.At(socket, port);
    }

    public bool IsIn { get; private set; }

    public long Received { get; private set; }

    public uint ObjectId { get; set; }

    public Vector3 From { get; set; }

    public Vector3 To { get; set; }

    /// <summary>
    /// Events come first, so that a new connection or answer is acted on in the same call. The
    /// update comes last and handles what has been queued until then.
    /// </summary>
    public void Live(double seconds, bool runs)
    {
        socket.PollEvents();
        if (!hasAsked && socket.FirstPeer is { ConnectionState: ConnectionState.Connected })
        {
            hasAsked = true;
            Ask(EnterGame, GameEdition.Own.Number);
        }
        if (runs && ObjectId > 0)
            Run(seconds);
        socket.ManualUpdate((float)(seconds * 1000));
    }

    public void Stop() => socket.Stop();

    /// <summary>
    /// A packet is a single message or a batch of messages, each after its length. A single one is
    /// read again from its start, since its kind has already been taken off.
    /// </summary>
    private void Read(byte[] data)
    {
        var reader = new NetReader(data);
        if (reader.ReadPackedUShort() != Batch)
        {
            ReadMessage(new NetReader(data));
            return;
        }
        while (reader.Remaining > 0)
        {
            // A length beyond the end of the packet gives an empty rest, and the remainder is
            // dropped.
            var rest = reader.ReadPackedUInt() is var length && length <= reader.Remaining ? reader.Rest.ToArray() : [];
            if (rest.Length == 0)
                return;
            ReadMessage(new NetReader(rest[..(int)length]));
            reader = new NetReader(rest[(int)length..]);
        }
    }

    // Until it is in, answers are all that it waits for.
    private void ReadMessage(NetReader reader)
    {
        if (reader.ReadPackedUShort() != Response)
            return;
        // Ask numbers a request with its type plus one, so 1 answers EnterGame and 2 answers
        // ClientReady.
        var answered = reader.ReadPackedUInt();
        // A refusal ends the whole benchmark: ClusterBenchmark.Run catches this error and fails.
        if (reader.ReadByte() != (byte)ResponseCode.Success)
            throw new InvalidOperationException($"{id} isn't let in");
        if (answered == EnterGame + 1)
            Ask(ClientReady, reader.ReadRecord<EnterGameResponseMessage>().sceneNumber);
        else
            IsIn = true;
    }

    private void Ask(ushort type, int number)
    {
        message.Reset();
        message.WritePackedUShort(Request);
        message.WritePackedUShort(type);
        message.WritePackedUInt(type + 1u);
        message.WritePackedInt(number);
        for (var i = 0; i < 3; i++)
            message.WriteString(id);
        socket.FirstPeer.Send(message.Written, 0, DeliveryMethod.ReliableOrdered);
    }

    /// <summary>
    /// From and To must differ, as the distance is a divisor. With 40 between them way starts again
    /// at 80; at 50 he is on his way back, at (80 - 50) / 40 = 0.75 of the line.
    /// </summary>
    private void Run(double seconds)
    {
        var length = Vector3.Distance(From, To);
        way = (way + seconds * Speed) % (2 * length);
        var isBack = way > length;
        var direction = isBack ? From - To : To - From;
        message.Reset();
        message.WritePackedUShort(GameNetworkingConsts.EntityState);
        message.WritePackedUInt(ObjectId);
        message.WritePackedLong(Time.ServerMilliseconds);
        message.WritePackedUShort((ushort)CharacterInputState.IsMoving);
        // Now and then he confirms where he is, as after having been put elsewhere.
        message.WriteByte((byte)(MovementState.Forward | MovementState.IsGrounded | (messages++ % 20 == 0 ? MovementState.IsTeleport : 0)));
        message.WriteByte(0);
        message.WriteVector3(Vector3.Lerp(From, To, (float)((isBack ? 2 * length - way : way) / length)));
        // X before Z, so the angle counts from the Z axis: towards +Z it is 0, towards +X 90
        // degrees.
        message.WritePackedInt(EntityMovementFunctions.GetCompressedAngle(MathF.Atan2(direction.X, direction.Z) * (180 / MathF.PI)));
        // Sequenced drops states that arrive late, as a newer one has replaced them. Without a
        // connection the message is lost, and the next one tells the new place anyway.
        socket.FirstPeer?.Send(message.Written, 3, DeliveryMethod.Sequenced);
    }
}
