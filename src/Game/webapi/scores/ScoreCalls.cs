using Engine.Web;
using Torvane;
using Brevant;

namespace VYD;

/// <summary>The calls to the event score service, for any address that serves them.</summary>
internal sealed class ScoreCalls : BaseServerApi
{
    /// <summary>Only a server knows the scores; anybody else sends nothing, nor does a server without an address for them.</summary>
    public static async Task Update<T>(
        string host, string path, T[] records, int mode, CALLBACK<ResponseUpdateData?> onCompleted, CALLBACK<string> onFailed)
    {
        if (host.Length > 0 && BaseGameNetworkManager.Singleton is { IsServer: true })
            await Send(Post($"{host}{path}{mode}", records), "RequestRest Failed", onCompleted, onFailed);
    }

    public static Task<bool> Read<TResponse>(
        string host, string path, object body, int mode, string title, CALLBACK<TResponse?> onCompleted, CALLBACK<string> onFailed) =>
        Send(Post($"{host}{path}{mode}", body), title, onCompleted, onFailed);

    // Without a status the service was never reached, and what was to be told is lost.
    private static async Task<bool> Send<TResponse>(WebRequest request, string title, CALLBACK<TResponse?> onCompleted, CALLBACK<string> onFailed)
    {
        CALLBACK<TResponse?> onDone = found =>
        {
            if (request.Status > 0)
                onCompleted(found);
            else
                onFailed($"{title}: the service can't be reached");
        };
        return await SendRequest(request, title, onDone, onFailed) && request.Status > 0;
    }
}
