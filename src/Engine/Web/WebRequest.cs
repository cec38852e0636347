using System.Net.Http.Headers;
using System.Text;

namespace Engine.Web;

/// <summary>
/// One call to a web service. Awaited on the main thread, it goes on there; whatever goes wrong on the way is a
/// <see cref="Result"/>, not an exception.
/// </summary>
public sealed class WebRequest
{
    private static readonly HttpClient client = new(new LocalFiles()) { Timeout = Timeout.InfiniteTimeSpan };
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(30);

    private readonly string address;
    private readonly HttpRequestMessage request;
    private HttpResponseMessage? answer;

    public WebRequest(string method, string address)
    {
        this.address = address;
        request = new HttpRequestMessage(new HttpMethod(method), Find(address));
    }

    public string Address => request.RequestUri?.ToString() ?? address;

    public WebResult Result { get; private set; }

    public bool IsDone => Result != WebResult.InProgress;

    public bool IsError => Result > WebResult.Success;

    /// <summary>0 to 1: how much of the answer has come. It stays 0 until the end if the server doesn't say how much there will be.</summary>
    public float Progress { get; private set; }

    /// <summary>0 if no answer came.</summary>
    public long Status { get; private set; }

    public byte[] Bytes { get; private set; } = [];

    /// <summary>The answer's body.</summary>
    public string Text => field ??= Encoding.UTF8.GetString(Bytes);

    /// <summary>What went wrong, empty if nothing did.</summary>
    public string Error { get; private set; } = "";

    public static Task<WebRequest> Get(string address, string? token = null) =>
        new WebRequest("GET", address).WithToken(token).Send();

    /// <summary>Asks for the answer's headers only.</summary>
    public static Task<WebRequest> Head(string address) => new WebRequest("HEAD", address).Send();

    /// <summary>Posts a text that is JSON already.</summary>
    public static Task<WebRequest> PostJson(string address, string json, string? token = null) =>
        new WebRequest("POST", address).WithToken(token).WithJson(json).Send();

    /// <summary>Joins the two with exactly one "/".</summary>
    public static string Join(string address, string path) =>
        (address.EndsWith('/') ? address[..^1] : address) + "/" + (path.StartsWith('/') ? path[1..] : path);

    /// <summary>Sets a header exactly as given.</summary>
    public WebRequest WithHeader(string name, string value)
    {
        HttpHeaders headers = request.Headers;
        if (name.Equals("Content-Type", StringComparison.OrdinalIgnoreCase)) // belongs to a body, be it empty
            headers = (request.Content ??= new ByteArrayContent([])).Headers;
        headers.Remove(name);
        headers.TryAddWithoutValidation(name, value);
        return this;
    }

    /// <summary>Sends the token along; without one, nothing.</summary>
    public WebRequest WithToken(string? token) =>
        string.IsNullOrEmpty(token) ? this : WithHeader("Authorization", "Bearer " + token);

    public WebRequest WithJson(string json) => WithBody(Encoding.UTF8.GetBytes(json), "application/json");

    public WebRequest WithBody(byte[] body, string type)
    {
        request.Content = new ByteArrayContent(body) { Headers = { ContentType = new MediaTypeHeaderValue(type) } };
        return this;
    }

    /// <summary>A header of the answer; null if it has none of that name.</summary>
    public string? Header(string name)
    {
        if (answer is null)
            return null;
        return answer.Headers.TryGetValues(name, out var values) || answer.Content.Headers.TryGetValues(name, out values)
            ? string.Join(", ", values)
            : null;
    }

    public async Task<WebRequest> Send()
    {
        if (request.RequestUri is null)
        {
            (Error, Result) = ($"'{address}' is no address", WebResult.ConnectionError);
            return this;
        }
        try
        {
            // Long answers may take their time, but not fall silent.
            using var silence = new CancellationTokenSource(patience);
            using (request)
            using (answer = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, silence.Token))
            {
                var bytes = await Read(answer.Content, silence);
                Bytes = bytes;
                Status = (long)answer.StatusCode;
            }
            if (Status >= 400)
                Error = StatusTexts.For(Status);
            Result = Status >= 400 ? WebResult.ProtocolError : WebResult.Success;
        }
        catch (Exception error)
        {
            Error = error is OperationCanceledException ? "Request timeout" : error.Message;
            Result = error is HttpRequestException { HttpRequestError: HttpRequestError.ConfigurationLimitExceeded }
                ? WebResult.DataError // too long to hold
                : WebResult.ConnectionError;
        }
        return this;
    }

    // A path without a host, as of a service that has none, mustn't become a file of this machine.
    private static Uri? Find(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var found)
        && (found.Scheme == Uri.UriSchemeHttp || found.Scheme == Uri.UriSchemeHttps || address.StartsWith("file:", StringComparison.OrdinalIgnoreCase))
            ? found
            : null;

    private async Task<byte[]> Read(HttpContent content, CancellationTokenSource silence)
    {
        using var all = new MemoryStream();
        var length = content.Headers.ContentLength;
        await using var body = await content.ReadAsStreamAsync(silence.Token).ConfigureAwait(false);
        var piece = new byte[16 * 1024];
        int count;
        while ((count = await body.ReadAsync(piece, silence.Token).ConfigureAwait(false)) > 0)
        {
            silence.CancelAfter(patience);
            all.Write(piece, 0, count);
            if (length > 0)
                Progress = all.Length / (float)length;
        }
        Progress = 1;
        return all.ToArray();
    }
}
