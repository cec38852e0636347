using LiteNetLib;

namespace Engine.Net;

internal sealed class UdpLink(NetPeer peer) : Link
{
    public NetPeer Peer => peer;

    public override string Address => peer.Address.ToString();

    public override int Rtt => peer.RoundTripTime;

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
