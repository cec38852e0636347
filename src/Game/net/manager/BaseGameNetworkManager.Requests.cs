using Engine.Net;

namespace Torvane;

// For the few requests that stand for themselves.
public abstract partial class BaseGameNetworkManager
{
    private void Register<TRequest, TResponse>(ushort type, RequestHandler<TRequest, TResponse> handler)
        where TRequest : INetRecord, new()
        where TResponse : INetRecord, new()
    {
        Client.RegisterResponse<TRequest, TResponse>(type);
        Server.RegisterRequest(type, handler);
    }
}
