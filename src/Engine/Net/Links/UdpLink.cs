using LiteNetLib;

namespace Engine.Net;

internal sealed class UdpLink : Link
{
    private readonly NetPeer peer;

    public UdpLink(NetPeer peer)
    {
        this.peer = peer;
        // Everything behind a lost packet waits for it.
        peer.ResendRttMultiplier = 1.5f;
        peer.ResendFixedDelay = 20;
    }

    internal override bool IsSending => peer.GetPacketsCountInReliableQueue(0, true) > 0;

    public override string Address => peer.Address.ToString();

    public override int Rtt => peer.RoundTripTime;

    public override float Silence => peer.TimeSinceLastPacket;

    internal override void Close(ReadOnlySpan<byte> data = default) => peer.Disconnect(data);

    protected override int MostBytes(Delivery delivery) => peer.GetMaxSinglePacketSize(Method(delivery));

    protected override void Transmit(ReadOnlySpan<byte> packet, Delivery delivery, byte channel) =>
        peer.Send(packet, channel, Method(delivery));

    private static DeliveryMethod Method(Delivery delivery) =>
        delivery switch
        {
            Delivery.Sequenced => DeliveryMethod.Sequenced,
            Delivery.Unreliable => DeliveryMethod.Unreliable,
            _ => DeliveryMethod.ReliableOrdered,
        };
}
