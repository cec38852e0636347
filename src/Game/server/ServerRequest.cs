using Engine.Net;

namespace Torvane;

/// <summary>
/// What every request of a player goes through: it is answered a frame later, for the character that its connection plays,
/// if that character may do such things now.
/// </summary>
internal static class ServerRequest
{
    public delegate bool Rule(IPlayerCharacterData character, out UITextKeys message);

    /// <summary>Without a character the request is answered here.</summary>
    public static async Task<IPlayerCharacterData?> FindSender<TResponse>(RequestContext context, RequestAnswer<TResponse> answer)
        where TResponse : ResponseMessage, new()
    {
        await Wait.Frame;
        if (GameInstance.ServerUserHandlers?.TryGetPlayerCharacter(context.ConnectionId, out var character) == true)
            return character;
        answer(ResponseCode.Error, new TResponse { message = UITextKeys.UI_ERROR_NOT_LOGGED_IN });
        return null;
    }

    public static async Task Handle<TResponse>(
        RequestContext context,
        RequestAnswer<TResponse> answer,
        Predicate<BasePlayerCharacterEntity>? isAllowed,
        Rule rule,
        UITextKeys refusal = UITextKeys.NONE
    )
        where TResponse : ResponseMessage, new()
    {
        if (await FindSender(context, answer) is not { } character)
            return;
        if (isAllowed is not null && character is BasePlayerCharacterEntity entity && entity.Exists() && !isAllowed(entity))
            answer(ResponseCode.Error, new TResponse { message = refusal });
        else if (rule(character, out var message))
            answer(ResponseCode.Success, new TResponse { message = message });
        else
            answer(ResponseCode.Error, new TResponse { message = message });
    }
}
