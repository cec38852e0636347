using Engine.Net;

namespace Torvane.MMO;

/// <summary>What answers players' requests on a map server, with the database behind it.</summary>
internal static class OnlineHandler
{
    public static MapNetworkManager Map => (MapNetworkManager)BaseGameNetworkManager.Singleton!;

    public static IDatabaseClient Database => Map.DatabaseClient!;

    /// <summary>Success without a message, else the reason.</summary>
    public static void Answer<TResponse>(this RequestAnswer<TResponse> answer, UITextKeys message) where TResponse : ResponseMessage, new() =>
        answer(message == UITextKeys.NONE ? ResponseCode.Success : ResponseCode.Error, new() { message = message });
}
