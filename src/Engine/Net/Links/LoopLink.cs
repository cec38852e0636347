using System.Buffers;

namespace Engine.Net;

/// <summary>Joins a client with a server in the same process; the bytes are the same as on any other link.</summary>
internal sealed class LoopLink : Link
{
    private readonly Queue<(byte[] Data, int Length)> incoming = new();
    private LoopLink other;

    private LoopLink() => other = this;

    public static (LoopLink Server, LoopLink Client) Pair()
    {
        var (server, client) = (new LoopLink(), new LoopLink());
        (server.other, client.other) = (client, server);
        return (server, client);
    }

    public override string Address => "127.0.0.1";

    public override int Rtt => 0;

    public override float Silence => 0;

    public bool IsClosed { get; private set; }

    public byte[] ClosingData { get; private set; } = [];

    internal override void Close(ReadOnlySpan<byte> data = default)
    {
        other.ClosingData = data.ToArray();
        IsClosed = other.IsClosed = true;
    }

    protected override int MostBytes(Delivery delivery) => 1400;

    protected override void Transmit(ReadOnlySpan<byte> packet, Delivery delivery, byte channel)
    {
        var data = ArrayPool<byte>.Shared.Rent(packet.Length);
        packet.CopyTo(data);
        other.incoming.Enqueue((data, packet.Length));
    }

    /// <summary>Hands over what is here now; answers to it wait for the next turn.</summary>
    public void Receive(NetworkEndpoint endpoint)
    {
        for (var left = incoming.Count; left > 0 && incoming.TryDequeue(out var packet); left--)
        {
            endpoint.Receive(this, packet.Data, 0, packet.Length);
            ArrayPool<byte>.Shared.Return(packet.Data);
        }
    }
}
