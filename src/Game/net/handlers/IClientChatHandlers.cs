/*
 * Declares how the client sends chat; nothing is returned, so callers learn no outcome here.
 */
namespace Torvane;

public partial interface IClientChatHandlers
{
    void SendChatMessage(ChatMessage message);
}
