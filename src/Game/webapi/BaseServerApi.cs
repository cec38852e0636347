/*
 * Sends requests to the studio's services and turns each answer into a call of onCompleted or
 * onFailed and a matching bool. The SendRequest overloads differ in whether a token goes along and
 * whether a record is expected. They all pass through Exchange, which sets the headers and sends,
 * and then through a Report, which judges by status and body. The overloads that take an address
 * build a GET request and hand it on.
 */
using Engine.Storage;
using Engine.Web;

namespace Brevant;

/// <summary>
/// Calls to the studio's services: JSON there and back. Each reports twice, by a callback and by its result, and the callback
/// comes first.
/// </summary>
public partial class BaseServerApi
{
    /// <summary>
    /// The first status that counts as a refusal: 399 still reports success, 400 fails.
    /// </summary>
    private const int FirstError = 400;

    public static async Task<bool> SendRequest(WebRequest request, string errrorTitle, CALLBACK onCompleted, CALLBACK<string> onFailed)
    {
        Log.Warning($"request {request.Address}");
        return Report(await Exchange(request, null), errrorTitle, onCompleted, onFailed);
    }

    public static async Task<bool> SendRequest(
        WebRequest request, string? accessToken, string errrorTitle, CALLBACK onCompleted, CALLBACK<string> onFailed)
    {
        Log.Info($"request {request.Address}");
        // A missing token becomes an empty one, because null would tell Exchange to leave the
        // header out and to log the whole answer instead of its length.
        return Report(await Exchange(request, accessToken ?? ""), errrorTitle, onCompleted, onFailed);
    }

    public static async Task<bool> SendRequest<TResponse>(
        WebRequest request, string errrorTitle, CALLBACK<TResponse?> onCompleted, CALLBACK<string> onFailed)
    {
        Log.Info($"request {request.Address}");
        return Report(await Exchange(request, null), errrorTitle, onCompleted, onFailed);
    }

    public static async Task<bool> SendRequest<TResponse>(
        WebRequest request, string? accessToken, string errrorTitle, CALLBACK<TResponse?> onCompleted, CALLBACK<string> onFailed)
    {
        Log.Info($"request {request.Address}");
        return Report(await Exchange(request, accessToken ?? ""), errrorTitle, onCompleted, onFailed);
    }

    public static Task<bool> SendRequest(string uri, string? accessToken, string errrorTitle, CALLBACK onCompleted, CALLBACK<string> onFailed) =>
        SendRequest(new WebRequest("GET", uri), accessToken, errrorTitle, onCompleted, onFailed);

    public static Task<bool> SendRequest<TResponse>(string uri, string errrorTitle, CALLBACK<TResponse?> onCompleted, CALLBACK<string> onFailed) =>
        SendRequest(new WebRequest("GET", uri), errrorTitle, onCompleted, onFailed);

    public static Task<bool> SendRequest<TResponse>(
        string uri, string? accessToken, string errrorTitle, CALLBACK<TResponse?> onCompleted, CALLBACK<string> onFailed) =>
        SendRequest(new WebRequest("GET", uri), accessToken, errrorTitle, onCompleted, onFailed);

    /// <summary>What the service says about its refusal; the title with a general sentence if it says nothing that can be read.</summary>
    public static string GetErrorMessage(string title, string responseText)
    {
        try
        {
            // A record without a message gives an empty string, not the general sentence. A null
            // record falls through to the last return, and text that can't be parsed ends in the
            // catch.
            if (Json.FromJson<ResponseError>(responseText) is { } error)
                return error.message ?? "";
        }
        catch (FormatException)
        {
            return $"{title}: Something went wrong..";
        }
        Log.Error($"{title}: response error not correct format");
        return $"{title}: Please, try again later..";
    }

    /// <summary>
    /// A null or default result doesn't mean failure by itself, since the text may have held just
    /// that. Only a non-empty errorMessage marks text that couldn't be read, so callers must test
    /// the message.
    /// </summary>
    public static T? TryDeserializeData<T>(string json, out string errorMessage)
    {
        errorMessage = "";
        try
        {
            return Json.FromJson<T>(json);
        }
        catch (FormatException)
        {
            errorMessage = $"reponse format wrong: {json}";
            return default;
        }
    }

    /// <summary>A request that posts a record, or nothing.</summary>
    protected static WebRequest Post(string address, object? body = null)
    {
        var request = new WebRequest("POST", address);
        // Without a body no JSON is attached at all, though Exchange still names JSON as the
        // content type.
        return body is null ? request : request.WithJson(Json.ToJson(body));
    }

    /// <summary>
    /// Gives back the same request, which holds status and text once it is sent. A null token means
    /// a call without Authorization; an empty one still sends that header.
    /// </summary>
    private static async Task<WebRequest> Exchange(WebRequest request, string? token)
    {
        request.WithHeader("Content-Type", "application/json");
        if (token is not null)
            request.WithHeader("Authorization", "Bearer " + token);
        await request.Send();
        // What is answered to somebody who has signed in may hold his address or a key.
        Log.Info($"Response : {(token is null ? request.Text : $"{request.Text.Length} characters")}");
        return request;
    }

    private static bool Report(WebRequest request, string title, CALLBACK onCompleted, CALLBACK<string> onFailed)
    {
        if (request.Status >= FirstError)
            return Fail(request, GetErrorMessage(title, request.Text), onFailed);
        onCompleted();
        return true;
    }

    /// <summary>
    /// Fails in two cases: a status of 400 or more, or a body that can't be read as the record. A
    /// 200 with broken JSON therefore ends in onFailed, while a body that reads as null reaches
    /// onCompleted as null.
    /// </summary>
    private static bool Report<TResponse>(WebRequest request, string title, CALLBACK<TResponse?> onCompleted, CALLBACK<string> onFailed)
    {
        if (request.Status >= FirstError)
            return Fail(request, GetErrorMessage(title, request.Text), onFailed);
        var record = TryDeserializeData<TResponse>(request.Text, out var errorMessage);
        if (errorMessage.Length > 0)
            return Fail(request, errorMessage, onFailed);
        onCompleted(record);
        return true;
    }

    /// <summary>
    /// Returns false so that a Report can pass it straight on. The callback runs first, so if it
    /// throws, neither the log line nor the result follows.
    /// </summary>
    private static bool Fail(WebRequest request, string message, CALLBACK<string> onFailed)
    {
        onFailed(message);
        Log.Error($"Code : {request.Status} Massage : {message}");
        return false;
    }
}
