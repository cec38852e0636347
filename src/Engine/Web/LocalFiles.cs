/*
 * Answers requests for file addresses from the disk, with 200 or 404, and passes every other
 * request on to the socket handler, so one HttpClient can serve both.
 */
using System.Net;

namespace Engine.Web;

/// <summary>Answers for addresses of files as a web server would.</summary>
internal sealed class LocalFiles() : DelegatingHandler(new SocketsHttpHandler())
{
    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken token)
    {
        if (request.RequestUri is not { IsFile: true } address)
            return base.SendAsync(request, token);
        if (!File.Exists(address.LocalPath))
            return Task.FromResult(new HttpResponseMessage(HttpStatusCode.NotFound) { Content = new ByteArrayContent([]) });
        var file = File.OpenRead(address.LocalPath);
        var content = request.Method == HttpMethod.Head ? new ByteArrayContent([]) : (HttpContent)new StreamContent(file);
        content.Headers.ContentLength = file.Length;
        // A HEAD answer carries the length but no body, so the file is closed here; otherwise
        // StreamContent owns it and closes it when disposed.
        if (request.Method == HttpMethod.Head)
            file.Dispose();
        return Task.FromResult(new HttpResponseMessage(HttpStatusCode.OK) { Content = content });
    }
}
