using Engine.Net;

namespace Torvane;

/// <summary>
/// What the rule of a player's request begins with: the character that his connection plays. Whether that one may ask now is
/// told by the request's number, and was asked before.
/// </summary>
internal static class ServerRequest
{
    public delegate bool Rule(IPlayerCharacterData character, out UITextKeys message);

    /// <summary>Without a character the request is answered here.</summary>
    public static IPlayerCharacterData? FindSender<TResponse>(RequestContext context, RequestAnswer<TResponse> answer)
        where TResponse : ResponseMessage, new()
    {
        if (GameInstance.ServerUserHandlers?.TryGetPlayerCharacter(context.ConnectionId, out var character) == true)
            return character;
        answer(ResponseCode.Error, new TResponse { message = UITextKeys.UI_ERROR_NOT_LOGGED_IN });
        return null;
    }

    public static Task Handle<TResponse>(RequestContext context, RequestAnswer<TResponse> answer, Rule rule)
        where TResponse : ResponseMessage, new()
    {
        if (FindSender(context, answer) is { } character)
        {
            var isDone = rule(character, out var message);
            answer(isDone ? ResponseCode.Success : ResponseCode.Error, new TResponse { message = message });
        }
        return Task.CompletedTask;
    }
}
