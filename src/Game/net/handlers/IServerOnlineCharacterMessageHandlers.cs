/*
 * Answers a client that asks for the data of a character in the game.
 */
using Engine.Net;

namespace Torvane;

public partial interface IServerOnlineCharacterMessageHandlers
{
    Task HandleRequestGetOnlineCharacterData(RequestContext context, RequestGetOnlineCharacterDataMessage request, RequestAnswer<ResponseGetOnlineCharacterDataMessage> answer);
}
