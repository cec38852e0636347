namespace Engine.Net;

internal abstract class PendingRequest(uint id, Link? link, double due)
{
    public uint Id => id;

    public Link? Link => link;

    public double Due => due;

    /// <summary>False if the record was broken, so that the answer doesn't count.</summary>
    public abstract bool End(ResponseCode code, NetReader? reader);
}

internal sealed class PendingRequest<TResponse>(uint id, Link? link, double due, ResponseCallback<TResponse>? callback)
    : PendingRequest(id, link, due) where TResponse : INetRecord, new()
{
    public override bool End(ResponseCode code, NetReader? reader)
    {
        var response = new TResponse();
        if (reader is not null && code is ResponseCode.Success or ResponseCode.Error)
        {
            response.Deserialize(reader!);
            if (reader!.IsBroken)
                return false;
        }
        callback?.Invoke(new ResponseContext(Id, Link?.ConnectionId ?? -1, reader ?? new NetReader()), code, response);
        return true;
    }
}
