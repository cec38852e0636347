using Engine.Net;

namespace Torvane;

// What other servers ask of the service.
public partial class DatabaseNetworkManager
{
    // In seconds. Players may ask for what is refused as often as they like, and with a refused frame hundreds of saves come back.
    private const double TimeBetweenLines = 10;

    private readonly Dictionary<(string, ResponseCode), double> told = [];

    /// <summary>Characters stay.</summary>
    public Task<DatabaseApiResult> DeleteCharacterAsync(DeleteCharacterReq request) => Task.FromResult(default(DatabaseApiResult));

    /// <summary>The answer comes within 30 seconds, or counts as missing. Why something was refused may stand in the response.</summary>
    private async Task<DatabaseApiResult<TResponse>> SendRequest<TRequest, TResponse>(
        TRequest request, ushort requestType, string functionName, bool isRepeatable = false, string? askerId = null)
        where TRequest : INetRecord, new()
        where TResponse : INetRecord, new()
    {
        var due = Time.RealNow + NetworkEndpoint.DefaultTimeout / 1000.0;
        var result = new RequestResult<TResponse>(default, ResponseCode.Timeout, new TResponse());
        // A service that has died and come back doesn't know of it, and nobody who signs in should wait for that.
        do
        {
            if (!IsClientConnected && isRepeatable)
                await Wait.Until(() => IsClientConnected || Time.RealNow > due);
            if (IsClientConnected)
                result = await Client.SendRequestAsync<TRequest, TResponse>(
                    requestType, request, extra: askerId is null ? null : writer => writer.WriteString(askerId));
        }
        while (isRepeatable && result.Code is ResponseCode.Timeout or ResponseCode.Disconnected && Time.RealNow < due);
        if (!result.IsSuccess && Time.RealNow - told.GetValueOrDefault((functionName, result.Code), double.MinValue) > TimeBetweenLines)
        {
            told[(functionName, result.Code)] = Time.RealNow;
            Log.Error($"[{nameof(DatabaseNetworkManager)}] Cannot {functionName} status: {result.Code}");
        }
        return new() { IsError = !result.IsSuccess, IsRefused = result.Code == ResponseCode.Error, Response = result.Response };
    }

    private async Task<DatabaseApiResult> SendRequest<TRequest>(
        TRequest request, ushort requestType, string functionName, bool isRepeatable = false, string? askerId = null)
        where TRequest : INetRecord, new()
    {
        var result = await SendRequest<TRequest, EmptyMessage>(request, requestType, functionName, isRepeatable, askerId);
        return new() { IsError = result.IsError, IsRefused = result.IsRefused };
    }
}
