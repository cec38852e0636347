using Engine.Net;

namespace Rules;

/// <summary>Asks the rules of a host as a connected player does.</summary>
public abstract class HostRequestTest : Items.ItemTest
{
    protected HostRequestTest()
    {
        Host = new GameObject("Host"); // not earlier: the engine begins anew for each test
        GameInstance.ServerUserHandlers = Host.Add<DefaultServerUserHandlers>();
    }

    protected GameObject Host { get; }

    public override void Dispose()
    {
        GameInstance.ServerUserHandlers!.ClearUsersAndPlayerCharacters();
        GameInstance.ServerUserHandlers = null;
        base.Dispose();
    }

    protected static TResponse Ask<TRequest, TResponse>(long connection, RequestHandler<TRequest, TResponse> handler, TRequest request)
        where TResponse : ResponseMessage
    {
        TResponse? answer = null;
        var link = LoopLink.Pair().Server;
        link.ConnectionId = connection;
        Finish(handler(new RequestContext(link, 0, 0, null!), request, (_, response, _) => answer = response));
        return answer!;
    }
}
