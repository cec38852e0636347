namespace Engine.Net;

public readonly struct RequestResult<TResponse>(ResponseContext context, ResponseCode code, TResponse response)
{
    public ResponseContext Context => context;

    public ResponseCode Code => code;

    public bool IsSuccess => code == ResponseCode.Success;

    public TResponse Response => response;
}
