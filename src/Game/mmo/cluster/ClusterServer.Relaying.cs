/*
 * Passes what one registered server says to the other registered ones, leaving out those that only
 * start maps. RegisterRelay does this without looking at the content, while HandleChat first drops
 * news already told by another channel.
 */
using Engine.Net;

namespace Torvane.MMO;

// What one map server tells all the others.
public partial class ClusterServer
{
    private void RegisterRelay<T>(ushort type) where T : INetRecord, new() =>
        RegisterMessage<T>(type, (context, message) => Relay(context.ConnectionId, type, message));

    /// <summary>A server speaks for itself and for its own players.</summary>
    private void HandleChat(MessageContext context, ChatMessage message)
    {
        if (IsToldByAnotherChannel(context.ConnectionId, message))
            return;
        // A player's words pass only if users has him on the very connection that sent them. A
        // missing sender id is looked up as an empty one.
        if (message.sendByServer || users.TryGetValue(message.senderUserId ?? "", out var sender) && sender.Server == context.ConnectionId)
            Relay(context.ConnectionId, MMOMessageTypes.Chat, message);
    }

    private void Relay<T>(long teller, ushort type, T message) where T : INetRecord
    {
        if (!appServers.ContainsKey(teller))
            return;
        foreach (var server in appServers.Values)
        {
            if (server.connectionId != teller && server.peerType != CentralServerPeerType.MapSpawnServer)
                Send(server.connectionId, type, message);
        }
    }
}
