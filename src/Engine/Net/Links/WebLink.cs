using System.Buffers;
using System.Buffers.Binary;
using System.Diagnostics;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Threading.Channels;

namespace Engine.Net;

/// <summary>
/// A connection by web socket: for lines on which strangers listen, and networks that let nothing else through. It loses nothing, so
/// what could be spared comes late instead.
/// </summary>
internal sealed class WebLink : Link
{
    // The first byte of each message.
    private enum Kind : byte
    {
        Packet,
        Ping,
        Pong,

        /// <summary>With what the other side is to know of the end.</summary>
        Farewell,
    }

    /// <summary>In bytes; what a server puts together, and a client.</summary>
    public const int MostFromClient = 2 << 20;
    public const int MostFromServer = 64 << 20;

    private const int LongestSilence = 10_000;

    // In bytes. Who takes nothing for so long is gone.
    private const int MostWaiting = 16 << 20;

    // In milliseconds, for the other side to end it, too.
    private const int LongestFarewell = 1000;

    private readonly WebSocket socket;
    private readonly int mostBytes;
    private readonly Channel<(byte[] Data, int Length)> incoming = Channel.CreateUnbounded<(byte[], int)>();
    private readonly Channel<(byte[] Data, int Length)> outgoing = Channel.CreateUnbounded<(byte[], int)>();
    private readonly CancellationTokenSource ending = new();
    private int unread;
    private int unsent;
    private int rtt;
    private long lastHeard = Stopwatch.GetTimestamp();
    private volatile bool isClosed;

    public WebLink(WebSocket socket, string address, bool isSecure, int mostBytes)
    {
        (this.socket, Address, IsSecure, this.mostBytes) = (socket, address, isSecure, mostBytes);
        Task.Run(SendAll);
        Task.Run(ReceiveAll);
        Task.Run(Ping);
    }

    public override string Address { get; }

    public override bool IsSecure { get; }

    public override int Rtt => rtt;

    public override float Silence => (float)Stopwatch.GetElapsedTime(Volatile.Read(ref lastHeard)).TotalMilliseconds;

    internal override bool IsSending => Volatile.Read(ref unsent) > 0;

    /// <summary>The server has taken the client in: it speaks.</summary>
    public bool IsWelcome { get; private set; }

    public bool IsOver => incoming.Reader.Completion.IsCompleted;

    public byte[] ClosingData { get; private set; } = [];

    /// <summary>Says first what a server wants to know.</summary>
    public static async Task<WebLink> Connect(string address, int port, bool isSecure, byte[] greeting)
    {
        var socket = new ClientWebSocket();
        try
        {
            using var patience = new CancellationTokenSource(LongestSilence);
            await socket.ConnectAsync(new UriBuilder(isSecure ? "wss" : "ws", address, port).Uri, patience.Token);
            await socket.SendAsync(greeting, WebSocketMessageType.Binary, true, patience.Token);
            return new WebLink(socket, $"{address}:{port}", isSecure, MostFromServer);
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    /// <summary>Nobody is let in, but he may be told why.</summary>
    public static async Task Refuse(WebSocket socket, byte[] why)
    {
        using var patience = new CancellationTokenSource(LongestFarewell);
        try
        {
            if (why.Length > 0)
            {
                await socket.SendAsync((byte[])[(byte)Kind.Farewell, .. why], WebSocketMessageType.Binary, true, patience.Token);
                await socket.CloseAsync(WebSocketCloseStatus.NormalClosure, null, patience.Token);
            }
        }
        catch (Exception error) when (IsEnd(error))
        {
            // He has gone already.
        }
        socket.Dispose();
    }

    /// <summary>Hands over what is here now.</summary>
    public void Receive(NetworkEndpoint endpoint)
    {
        for (var left = incoming.Reader.Count; left > 0 && incoming.Reader.TryRead(out var message); left--)
        {
            Interlocked.Add(ref unread, -message.Length);
            if (!isClosed)
                endpoint.Receive(this, message.Data, 1, message.Length - 1);
            ArrayPool<byte>.Shared.Return(message.Data);
        }
    }

    internal override void Close(ReadOnlySpan<byte> data = default)
    {
        if (isClosed)
            return;
        Enqueue(Kind.Farewell, data);
        isClosed = true;
        outgoing.Writer.TryComplete();
        ending.CancelAfter(LongestSilence);
    }

    protected override int MostBytes(Delivery delivery) => 16_000;

    protected override void Transmit(ReadOnlySpan<byte> packet, Delivery delivery, byte channel) => Enqueue(Kind.Packet, packet);

    private void Enqueue(Kind kind, ReadOnlySpan<byte> body)
    {
        var length = body.Length + 1;
        var data = ArrayPool<byte>.Shared.Rent(length);
        data[0] = (byte)kind;
        body.CopyTo(data.AsSpan(1));
        if (Interlocked.Add(ref unsent, length) > MostWaiting)
            ending.Cancel();
        if (!outgoing.Writer.TryWrite((data, length)))
            Interlocked.Add(ref unsent, -length);
    }

    private async Task SendAll()
    {
        try
        {
            await foreach (var (data, length) in outgoing.Reader.ReadAllAsync(ending.Token))
            {
                await socket.SendAsync(data.AsMemory(0, length), WebSocketMessageType.Binary, true, ending.Token);
                ArrayPool<byte>.Shared.Return(data);
                Interlocked.Add(ref unsent, -length);
            }
            await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, ending.Token);
            ending.CancelAfter(LongestFarewell);
        }
        catch (Exception error) when (IsEnd(error))
        {
            ending.Cancel();
        }
        Volatile.Write(ref unsent, 0);
    }

    private async Task ReceiveAll()
    {
        try
        {
            while (await ReceiveOne() is var (data, length) && length > 0)
            {
                Volatile.Write(ref lastHeard, Stopwatch.GetTimestamp());
                IsWelcome |= data[0] != (byte)Kind.Farewell;
                if (data[0] == (byte)Kind.Packet)
                {
                    Interlocked.Add(ref unread, length);
                    incoming.Writer.TryWrite((data, length));
                    continue;
                }
                Take((Kind)data[0], data.AsSpan(1, length - 1));
                ArrayPool<byte>.Shared.Return(data);
            }
        }
        catch (Exception error) when (IsEnd(error))
        {
            // The main thread sees that nothing more comes.
        }
        incoming.Writer.TryComplete();
        outgoing.Writer.TryComplete();
        ending.CancelAfter(LongestFarewell);
    }

    private void Take(Kind kind, ReadOnlySpan<byte> body)
    {
        if (kind == Kind.Ping)
            Enqueue(Kind.Pong, body);
        else if (kind == Kind.Pong && body.Length == sizeof(long))
            rtt = (int)Stopwatch.GetElapsedTime(BinaryPrimitives.ReadInt64LittleEndian(body)).TotalMilliseconds;
        else if (kind == Kind.Farewell)
            ClosingData = body.ToArray();
    }

    /// <summary>Without a length, it's over. As long as the main thread doesn't come to it, the line waits.</summary>
    private async Task<(byte[] Data, int Length)> ReceiveOne()
    {
        while (Volatile.Read(ref unread) > 2 * mostBytes)
        {
            await Task.Delay(5, ending.Token);
            Volatile.Write(ref lastHeard, Stopwatch.GetTimestamp());
        }
        var (data, length) = (ArrayPool<byte>.Shared.Rent(1500), 0);
        while (true)
        {
            var part = await socket.ReceiveAsync(data.AsMemory(length), ending.Token);
            length += part.Count;
            if (part.MessageType != WebSocketMessageType.Binary || length > mostBytes)
                return (data, 0);
            if (part.EndOfMessage)
                return (data, length);
            if (length < data.Length)
                continue;
            var larger = ArrayPool<byte>.Shared.Rent(data.Length * 2);
            data.CopyTo(larger, 0);
            ArrayPool<byte>.Shared.Return(data);
            data = larger;
        }
    }

    // The first one tells a client that it is let in.
    private async Task Ping()
    {
        var now = new byte[sizeof(long)];
        using var clock = new PeriodicTimer(TimeSpan.FromSeconds(1));
        try
        {
            do
            {
                BinaryPrimitives.WriteInt64LittleEndian(now, Stopwatch.GetTimestamp());
                Enqueue(Kind.Ping, now);
            }
            while (await clock.WaitForNextTickAsync(ending.Token) && Silence < LongestSilence);
        }
        catch (OperationCanceledException)
        {
            // The link has ended otherwise.
        }
        ending.Cancel();
        socket.Dispose();
    }

    private static bool IsEnd(Exception error) =>
        error is WebSocketException or OperationCanceledException or IOException or SocketException or ObjectDisposedException or InvalidOperationException;
}
