/*
 * Gathers small sequenced messages for the same players and channel into one batch. It leaves when
 * a message can't join it, before subscribers change, or in the late frame; sharedBy is null while
 * none waits.
 */
namespace Engine.Net;

// Objects that stand together are mostly seen by the same players. Their states are put together once for all of them.
public partial class WorldNetworkManager
{
    private const int SharedBytes = 500;

    private readonly MessageBatch shared = new() { Limit = SharedBytes };
    private NetworkIdentity? sharedBy;
    private ulong sharedKey;
    private byte sharedChannel;

    internal void SendToSubscribers(NetworkIdentity identity, ReadOnlySpan<byte> message, Delivery delivery, byte channel)
    {
        // A message of 250 bytes may still be batched, one of 251 goes out directly.
        if (delivery != Delivery.Sequenced || message.Length > SharedBytes / 2)
        {
            foreach (var player in identity.Subscribers)
                player.Link.Send(message, delivery, channel);
            return;
        }
        if (sharedBy is not null && identity.SubscribersKey == sharedKey && channel == sharedChannel && shared.TryAdd(message))
            return;
        // Comes before the three fields are overwritten, as they say where the old batch goes.
        DeliverShared();
        (sharedBy, sharedKey, sharedChannel) = (identity, identity.SubscribersKey, channel);
        shared.Add(message);
    }

    private void DeliverShared()
    {
        if (sharedBy is null)
            return;
        // The first object's subscribers stand for all, since later messages joined only with an
        // equal key.
        foreach (var player in sharedBy.Subscribers)
            player.Link.SendSequenced(shared, sharedChannel);
        sharedBy = null;
        shared.Clear();
        shared.Limit = SharedBytes;
    }
}
