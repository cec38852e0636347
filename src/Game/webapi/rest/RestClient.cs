/*
 * Gives derived clients GET and POST calls that return a RestResult once the request is done.
 * Prepare adds content type and key before sending; callers learn of a failure from the result, as
 * there are no callbacks.
 */
using Engine.Storage;
using Engine.Web;

namespace Torvane;

/// <summary>Calls services that take and answer JSON and know their callers by a key.</summary>
public abstract class RestClient : Component
{
    protected static async Task<RestResult<T>> Get<T>(string url, string key) =>
        new(await Prepare(new WebRequest("GET", url), key).Send());

    protected static async Task<RestResult> Post(string url, object body, string key) => new(await SendJson(url, body, key));

    /// <summary>
    /// The typed result also reads the answer into T while it is constructed.
    /// </summary>
    protected static async Task<RestResult<T>> Post<T>(string url, object body, string key) => new(await SendJson(url, body, key));

    private static Task<WebRequest> SendJson(string url, object body, string key) =>
        Prepare(new WebRequest("POST", url).WithJson(Json.ToDatabaseJson(body)), key).Send();

    private static WebRequest Prepare(WebRequest request, string key) => request.WithHeader("Content-Type", "application/json").WithToken(key);
}
