using Engine.Web;

namespace Torvane;

/// <summary>
/// Reaches the cluster's data through a web service in place of the database service. What that has no place for is an error
/// to ask.
/// </summary>
public partial class RestDatabaseClient : RestClient, IDatabaseClient
{
    public string apiUrl = "http://127.0.0.1:5757/api/";
    public string secretKey = "";

    private sealed class Config
    {
        public string? dbApiUrl;
        public string? dbSecretKey;
    }

    protected override void OnCreated()
    {
        if (ServerConfig.Read<Config>() is { } config)
            (apiUrl, secretKey) = ServerConfig.Choose(apiUrl, secretKey, config.dbApiUrl, config.dbSecretKey);
    }

    /// <summary>Characters stay.</summary>
    public Task<DatabaseApiResult> DeleteCharacterAsync(DeleteCharacterReq request) => Task.FromResult(default(DatabaseApiResult));

    private async Task<DatabaseApiResult<TResponse>> SendRequest<TResponse>(object request, string path, string functionName)
    {
        var result = await Post<TResponse>(WebRequest.Join(apiUrl, path), request, secretKey);
        // What can't be read would pass for an empty storage, and be saved as one.
        var hasFailed = Tell(result, functionName) || !result.IsReadable;
        return new() { IsError = hasFailed, Error = hasFailed ? result.Error : null, Response = result.Content! };
    }

    private async Task<DatabaseApiResult> SendRequest(object request, string path, string functionName)
    {
        var result = await Post(WebRequest.Join(apiUrl, path), request, secretKey);
        return Tell(result, functionName) ? new() { IsError = true, Error = result.Error } : default;
    }

    private static bool Tell(RestResult result, string functionName)
    {
        if (result.HasFailed)
            Log.Error($"[{nameof(RestDatabaseClient)}] Cannot {functionName} status: {result.ResponseCode}");
        return result.HasFailed;
    }
}
