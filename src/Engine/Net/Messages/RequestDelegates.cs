namespace Engine.Net;

/// <summary>
/// Answers a request, now or frames later, by calling <paramref name="answer"/> once. If it fails before that, the asker
/// gets <see cref="ResponseCode.Error"/>.
/// </summary>
public delegate Task RequestHandler<TRequest, TResponse>(RequestContext context, TRequest request, RequestAnswer<TResponse> answer);

/// <summary>The extra data is written behind the record.</summary>
public delegate void RequestAnswer<TResponse>(ResponseCode code, TResponse response, Action<NetWriter>? extra = null);

/// <summary>Runs exactly once for each request that was sent, with a record of default values if none came.</summary>
public delegate void ResponseCallback<TResponse>(ResponseContext context, ResponseCode code, TResponse response);
