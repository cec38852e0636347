namespace Engine.Net;

public abstract partial class NetworkEndpoint
{
    public const int DefaultTimeout = 30_000;

    private readonly Dictionary<ushort, RequestRoute> routes = [];
    private readonly Dictionary<uint, PendingRequest> pending = [];
    private readonly List<PendingRequest> late = [];
    private protected uint lastRequestId;

    public ushort RequestMessageType { get; private set; }

    public ushort ResponseMessageType { get; private set; } = 1;

    /// <summary>Requests that wait for their answer.</summary>
    public int PendingRequests => pending.Count;

    /// <summary>Sets the message numbers that requests and answers travel under.</summary>
    public void EnableRequestResponse(ushort requestMessageType, ushort responseMessageType) =>
        (RequestMessageType, ResponseMessageType) = (requestMessageType, responseMessageType);

    /// <param name="largestRequest">In bytes, for clients without the secret.</param>
    public void RegisterRequest<TRequest, TResponse>(ushort type, RequestHandler<TRequest, TResponse> handler, int largestRequest = Allowance.LargestMessage)
        where TRequest : INetRecord, new()
        where TResponse : INetRecord, new() => routes[type] = new RequestRoute<TRequest, TResponse>(handler) { LargestRequest = largestRequest };

    /// <summary>
    /// For the side that asks: without it the request can't be sent. A side that is asked says by it that it knows the request
    /// but doesn't serve it.
    /// </summary>
    public void RegisterResponse<TRequest, TResponse>(ushort type)
        where TRequest : INetRecord, new()
        where TResponse : INetRecord, new() => routes[type] = new RequestRoute<TRequest, TResponse>(null);

    public void UnregisterRequest(ushort type) => routes.Remove(type);

    /// <summary>
    /// False, with <see cref="ResponseCode.Unimplemented"/> at once, if no such answer is registered. Otherwise the callback
    /// runs once later: when the connection ends or the time is out at the latest, also if there is no connection.
    /// </summary>
    protected bool SendRequest<TRequest, TResponse>(
        Link? link,
        ushort type,
        TRequest request,
        ResponseCallback<TResponse>? callback,
        int timeout,
        Action<NetWriter>? extra)
        where TRequest : INetRecord, new()
        where TResponse : INetRecord, new()
    {
        if (!routes.TryGetValue(type, out var route) || route.Response != typeof(TResponse))
        {
            Log.Error($"{LogTag}: no answer of type {typeof(TResponse).Name} is registered for request {type}");
            callback?.Invoke(new ResponseContext(0, link?.ConnectionId ?? -1, new NetReader()), ResponseCode.Unimplemented, new TResponse());
            return false;
        }
        var id = ++lastRequestId;
        pending[id] = new PendingRequest<TResponse>(id, link, Time.RealNow + timeout / 1000.0, callback);
        if (link is null)
            return true;
        var writer = Begin(RequestMessageType);
        writer.WritePackedUShort(type);
        writer.WritePackedUInt(id);
        writer.WriteRecord(request);
        extra?.Invoke(writer);
        link.Send(writer.Written, Delivery.ReliableUnordered);
        return true;
    }

    /// <summary>Ends all requests that are still open, when nobody will poll any more.</summary>
    internal void EndAllRequests(ResponseCode code = ResponseCode.Timeout) => EndRequests(lastRequestId, code);

    /// <summary>Ends those that were made until then.</summary>
    private protected void EndRequests(uint last, ResponseCode code)
    {
        foreach (var request in pending.Values)
        {
            if (request.Id <= last)
                late.Add(request);
        }
        EndLate(code);
    }

    internal void SendResponse<T>(Link link, uint id, ResponseCode code, T response, Action<NetWriter>? extra) where T : INetRecord, new()
    {
        var writer = Begin(ResponseMessageType);
        writer.WritePackedUInt(id);
        writer.WriteByte((byte)code);
        writer.WriteRecord(response);
        extra?.Invoke(writer);
        link.Send(writer.Written, Delivery.ReliableUnordered);
    }

    private void ReceiveRequest(Link link, NetReader reader)
    {
        var type = reader.ReadPackedUShort();
        var id = reader.ReadPackedUInt();
        if (reader.IsBroken)
            return;
        if (!routes.TryGetValue(type, out var route))
            Complain(link, "an unknown request", type);
        if (route is not { HasHandler: true })
        {
            SendResponse(link, id, ResponseCode.Unimplemented, new EmptyMessage(), null);
            return;
        }
        if (link.Allowance is { } allowance)
        {
            allowance.Take(Allowance.WorkOfRequest);
            if (reader.Remaining > route.LargestRequest)
                reader.Break();
        }
        if (reader.IsBroken || !route.Handle(this, new RequestContext(link, type, id, reader.Keep())))
            reader.Break();
    }

    private void ReceiveResponse(Link link, NetReader reader)
    {
        var id = reader.ReadPackedUInt();
        var code = (ResponseCode)reader.ReadByte();
        if (reader.IsBroken || !pending.TryGetValue(id, out var request) || request.Link != link)
            return; // it came too late
        if (code > ResponseCode.Unimplemented)
        {
            reader.Break();
            return;
        }
        pending.Remove(id);
        if (!request.End(code, reader))
            pending[id] = request;
    }

    private void EndLateRequests()
    {
        if (pending.Count == 0)
            return;
        var now = Time.RealNow;
        foreach (var request in pending.Values)
        {
            if (request.Due <= now)
                late.Add(request);
        }
        EndLate();
    }

    /// <summary>Nobody will answer any more what was asked over this connection.</summary>
    internal void EndRequests(Link lost)
    {
        foreach (var request in pending.Values)
        {
            if (request.Link == lost)
                late.Add(request);
        }
        EndLate();
    }

    private void EndLate(ResponseCode code = ResponseCode.Timeout)
    {
        for (var i = 0; i < late.Count; i++)
        {
            if (!pending.Remove(late[i].Id))
                continue;
            try
            {
                late[i].End(code, null);
            }
            catch (Exception error)
            {
                Log.Error(error, $"{LogTag}: what follows a request without an answer failed");
            }
        }
        late.Clear();
    }
}
