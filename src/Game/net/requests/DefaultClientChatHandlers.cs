/*
 * Sends chat messages one way, with no callback for an answer.
 */
namespace Torvane;

public partial class DefaultClientChatHandlers : ClientRequests, IClientChatHandlers
{
    public void SendChatMessage(ChatMessage message) => Manager.Client.Send(GameNetworkingConsts.Chat, message);
}
