using LiteNetLib;

namespace Engine.Net;

internal sealed class UdpLink : Link
{
    // Far more than is said before the first answer; some peers never say anything.
    private const int MostKept = 100;

    private NetPeer peer;
    private List<(byte[] Packet, Delivery Delivery, byte Channel)>? first;

    public UdpLink(NetPeer peer) => this.peer = Prepare(peer);

    /// <summary>Keeps what is sent until the peer is heard, for another try.</summary>
    public bool IsUnheard
    {
        get => first is not null;
        init => first = value ? [] : null;
    }

    internal override bool IsSending => peer.GetPacketsCountInReliableQueue(0, true) > 0;

    public override string Address => peer.Address.ToString();

    public override int Rtt => peer.RoundTripTime;

    public override float Silence => peer.TimeSinceLastPacket;

    public void Hear() => first = null;

    /// <summary>Says all once more to a peer that didn't know this one yet.</summary>
    public void GoOn(NetPeer known)
    {
        peer = Prepare(known);
        foreach (var (packet, delivery, channel) in first!)
            peer.Send(packet, channel, Method(delivery));
    }

    internal override void Close(ReadOnlySpan<byte> data = default) => peer.Disconnect(data);

    protected override int MostBytes(Delivery delivery) => peer.GetMaxSinglePacketSize(Method(delivery));

    protected override void Transmit(ReadOnlySpan<byte> packet, Delivery delivery, byte channel)
    {
        first?.Add((packet.ToArray(), delivery, channel));
        // On the way to another try all of it is still needed.
        if (first?.Count > MostKept && peer.ConnectionState == ConnectionState.Connected)
            first = null;
        peer.Send(packet, channel, Method(delivery));
    }

    // Everything behind a lost packet waits for it.
    private static NetPeer Prepare(NetPeer peer)
    {
        peer.ResendRttMultiplier = 1.5f;
        peer.ResendFixedDelay = 20;
        return peer;
    }

    private static DeliveryMethod Method(Delivery delivery) =>
        delivery switch
        {
            Delivery.Sequenced => DeliveryMethod.Sequenced,
            Delivery.Unreliable => DeliveryMethod.Unreliable,
            _ => DeliveryMethod.ReliableOrdered,
        };
}
