using Engine.Net;

namespace Torvane;

public abstract partial class BaseGameNetworkManager
{
    /// <summary>
    /// What every request of a player goes through: its rule runs a frame later, if the character that the connection plays then
    /// is what it must be.
    /// </summary>
    protected static RequestHandler<TRequest, TResponse> Ask<TRequest, TResponse>(
        Predicate<NetworkIdentity> sender, RequestHandler<TRequest, TResponse> rule, UITextKeys refusal = UITextKeys.NONE)
        where TResponse : new() =>
        async (context, request, answer) =>
        {
            await Wait.Frame;
            if (GameInstance.ServerUserHandlers?.TryGetPlayerCharacter<BasePlayerCharacterEntity>(context.ConnectionId, out var player) != true
                || sender(player!.Identity))
            {
                await rule(context, request, answer);
                return;
            }
            var response = new TResponse();
            if (response is ResponseMessage spoken)
                spoken.message = refusal;
            answer(ResponseCode.Error, response);
        };

    // For the few requests that stand for themselves.
    private void Register<TRequest, TResponse>(ushort type, Predicate<NetworkIdentity> sender, RequestHandler<TRequest, TResponse> rule)
        where TRequest : INetRecord, new()
        where TResponse : INetRecord, new()
    {
        Client.RegisterResponse<TRequest, TResponse>(type);
        Server.RegisterRequest(type, Ask(sender, rule));
    }
}
