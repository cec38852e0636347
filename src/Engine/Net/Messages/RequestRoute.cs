namespace Engine.Net;

/// <summary>What one request type carries, and who answers it here.</summary>
internal abstract class RequestRoute
{
    public abstract Type Response { get; }

    public abstract bool HasHandler { get; }

    /// <summary>In bytes, for clients without the secret.</summary>
    public int LargestRequest { get; init; }

    /// <summary>False if the record was broken.</summary>
    public abstract bool Handle(NetworkEndpoint endpoint, RequestContext context);
}

internal sealed class RequestRoute<TRequest, TResponse>(RequestHandler<TRequest, TResponse>? handler) : RequestRoute
    where TRequest : INetRecord, new()
    where TResponse : INetRecord, new()
{
    public override Type Response => typeof(TResponse);

    public override bool HasHandler => handler is not null;

    public override bool Handle(NetworkEndpoint endpoint, RequestContext context)
    {
        var request = context.Reader.ReadRecord<TRequest>();
        if (context.Reader.IsBroken)
            return false;
        _ = Run(endpoint, context, request);
        return true;
    }

    private async Task Run(NetworkEndpoint endpoint, RequestContext context, TRequest request)
    {
        var isAnswered = false;
        context.Link.OpenWork++;
        try
        {
            await handler!(context, request, Answer);
        }
        catch (Exception error)
        {
            if (Log.IsNew($"{endpoint.LogTag} {context.Link.Address} request {context.Type} {error.GetType()}"))
                Log.Error(error, $"{endpoint.LogTag}: the handler of request {context.Type} failed");
            if (!isAnswered)
                Answer(ResponseCode.Error, new TResponse());
        }
        finally
        {
            context.Link.OpenWork--;
        }

        void Answer(ResponseCode code, TResponse response, Action<NetWriter>? extra = null)
        {
            if (isAnswered)
            {
                Log.Error($"{endpoint.LogTag}: request {context.Type} was answered twice");
                return;
            }
            isAnswered = true;
            endpoint.SendResponse(context.Link, context.Id, code, response, extra);
        }
    }
}
