using Torvane;
using Brevant;

namespace VYD;

/// <summary>The calls to the event score service, for any address that serves them.</summary>
internal sealed class ScoreCalls : BaseServerApi
{
    /// <summary>Only a server knows the scores; anybody else sends nothing.</summary>
    public static async Task Update<T>(
        string host, string path, T[] records, int mode, CALLBACK<ResponseUpdateData?> onCompleted, CALLBACK<string> onFailed)
    {
        if (BaseGameNetworkManager.Singleton is { IsServer: true })
            await SendRequest(Post($"{host}{path}{mode}", records), "RequestRest Failed", onCompleted, onFailed);
    }

    public static Task<bool> Read<TResponse>(
        string host, string path, object body, int mode, string title, CALLBACK<TResponse?> onCompleted, CALLBACK<string> onFailed) =>
        SendRequest(Post($"{host}{path}{mode}", body), title, onCompleted, onFailed);
}
