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
    public static Task<IPlayerCharacterData?> FindSender<TResponse>(RequestContext context, RequestAnswer<TResponse> answer)
        where TResponse : ResponseMessage, new()
    {
        if (GameInstance.ServerUserHandlers?.TryGetPlayerCharacter(context.ConnectionId, out var character) == true)
            return Task.FromResult<IPlayerCharacterData?>(character);
        answer(ResponseCode.Error, new TResponse { message = UITextKeys.UI_ERROR_NOT_LOGGED_IN });
        return Task.FromResult<IPlayerCharacterData?>(null);
    }

    public static async Task Handle<TResponse>(RequestContext context, RequestAnswer<TResponse> answer, Rule rule)
        where TResponse : ResponseMessage, new()
    {
        if (await FindSender(context, answer) is not { } character)
            return;
        var isDone = rule(character, out var message);
        answer(isDone ? ResponseCode.Success : ResponseCode.Error, new TResponse { message = message });
    }
}
