using Engine.Net;

namespace Torvane;

internal static class ResponseEvents
{
    /// <summary>Shows the answer's message, if it has one, and passes the answer on, however it went.</summary>
    public static void Raise<T>(this ResponseCallback<T>? listeners, ResponseContext context, ResponseCode code, T response)
        where T : ResponseMessage
    {
        ClientGenericActions.ClientReceiveGameMessage(response.message);
        listeners?.Invoke(context, code, response);
    }
}
