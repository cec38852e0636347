/*
 * Tests WebRequest against a loopback server that takes one raw request and sends one prepared
 * answer. OneAnswer starts listening in its constructor and serves in the background. It fills
 * Headers and Body before it answers, so a test can read them once Finish has returned the
 * answered request.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Engine;
using Engine.Web;
using WebRequest = Engine.Web.WebRequest;

public class WebRequestTests : EngineTest
{
    [Fact]
    public void A_post_sends_the_bare_headers_and_goes_on_in_the_main_loop()
    {
        using var server = new OneAnswer("200 OK", "Xin chào");
        var thread = 0;
        var answer = Finish(Post());
        // The number was noted after the await in Post, so this shows that the code there went on
        // in the test's own thread.
        Assert.Equal(Environment.CurrentManagedThreadId, thread);
        Assert.Equal((WebResult.Success, 200, "Xin chào", ""), (answer.Result, answer.Status, answer.Text, answer.Error));
        Assert.Equal("yes", answer.Header("x-test"));
        // Lengths count UTF-8 bytes: "Xin chào" has 8 characters but 9 bytes, and the posted text
        // has 9 characters but 10 bytes.
        Assert.Equal("9", answer.Header("Content-Length"));
        // The server sorts the headers, so their order on the wire doesn't matter, but one header
        // too many, such as a user agent, would fail.
        Assert.Equal(
            ["Authorization: Bearer t k==", "Content-Length: 10", "Content-Type: application/json", "Host: " + server.Host],
            server.Headers);
        Assert.Equal("{\"a\":\"é\"}", server.Body);

        async Task<WebRequest> Post()
        {
            var request = await WebRequest.PostJson(server.Address, "{\"a\":\"é\"}", "t k==");
            thread = Environment.CurrentManagedThreadId;
            return request;
        }
    }

    /// <summary>
    /// The error text follows from the number, not from the words the server sends: 404 has its
    /// own, 418 and 506 get that of their group, and 600 fits no group.
    /// </summary>
    [Theory]
    [InlineData("399 Odd", WebResult.Success, "")]
    [InlineData("404 Nope", WebResult.ProtocolError, "Not Found")]
    [InlineData("418 Teapot", WebResult.ProtocolError, "Client Error")]
    [InlineData("506 Odd", WebResult.ProtocolError, "Server Error")]
    [InlineData("600 Odd", WebResult.ProtocolError, "Unknow Error")]
    public void Statuses(string status, WebResult result, string error)
    {
        using var server = new OneAnswer(status, "body");
        var answer = Finish(WebRequest.Get(server.Address));
        Assert.Equal((result, error, "body"), (answer.Result, answer.Error, answer.Text));
        Assert.Equal(["Host: " + server.Host], server.Headers);
    }

    [Fact]
    public void Headers_go_out_as_given()
    {
        using var server = new OneAnswer("200 OK", "");
        // The blank at the end of "Bearer " must survive, and a content type on a request without
        // a body brings a Content-Length of 0.
        var request = new WebRequest("GET", server.Address).WithHeader("Content-Type", "application/json").WithHeader("Authorization", "Bearer ");
        Assert.Equal(WebResult.InProgress, request.Result);
        Finish(request.Send());
        Assert.Equal(
            ["Authorization: Bearer ", "Content-Length: 0", "Content-Type: application/json", "Host: " + server.Host],
            server.Headers);
    }

    [Fact]
    public void No_answer_is_a_connection_error()
    {
        string address;
        // The address outlives the server: once it is disposed, nobody listens on that port and
        // the connection fails.
        using (var server = new OneAnswer("", ""))
            address = server.Address;
        var answer = Finish(WebRequest.Get(address));
        Assert.Equal((WebResult.ConnectionError, 0), (answer.Result, answer.Status));
        Assert.NotEmpty(answer.Error);
    }

    /// <summary>
    /// On Unix an absolute path such as /etc/hosts parses as a file address, so being a valid URI
    /// is not enough; the scheme counts.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("/etc/hosts")]
    [InlineData("ftp://127.0.0.1/x")]
    public void What_is_no_web_address_is_not_asked(string address)
    {
        var answer = Finish(WebRequest.Get(address));
        Assert.Equal((WebResult.ConnectionError, 0, ""), (answer.Result, answer.Status, answer.Text));
        Assert.Contains(address, answer.Error);
    }

    [Theory]
    [InlineData("http://a/api/", "/x")]
    [InlineData("http://a/api", "x")]
    public void Addresses_join_with_one_slash(string address, string path) =>
        Assert.Equal("http://a/api/x", WebRequest.Join(address, path));

    /// <summary>A server that keeps one request as it came and gives one answer.</summary>
    private sealed class OneAnswer : IDisposable
    {
        /// <summary>
        /// Port 0 lets the system pick a free one, so servers don't collide.
        /// </summary>
        private readonly TcpListener listener = new(IPAddress.Loopback, 0);

        public OneAnswer(string status, string body)
        {
            // Must come before Host is read, as the real port is known from here on.
            listener.Start();
            Serve(status, body).Forget();
        }

        public string Host => listener.LocalEndpoint.ToString()!;

        public string Address => $"http://{Host}/path";

        public string[] Headers { get; private set; } = [];

        public string Body { get; private set; } = "";

        /// <summary>
        /// If no client came, this ends the waiting accept with a SocketException, which Serve
        /// swallows.
        /// </summary>
        public void Dispose() => listener.Stop();

        private async Task Serve(string status, string body)
        {
            try
            {
                using var peer = await listener.AcceptTcpClientAsync().ConfigureAwait(false);
                var stream = peer.GetStream();
                var bytes = new byte[10_000];
                var count = 0;
                int end;
                // A request may arrive in pieces, so it reads on until the blank line that ends
                // the headers.
                while ((end = bytes.AsSpan(0, count).IndexOf("\r\n\r\n"u8)) < 0)
                    count += await stream.ReadAsync(bytes.AsMemory(count)).ConfigureAwait(false);
                // The first line is the request line, not a header, and is cut off.
                Headers = Encoding.UTF8.GetString(bytes, 0, end).Split("\r\n")[1..].Order(StringComparer.Ordinal).ToArray();
                // The header's name, colon and blank take 16 characters; without that header the
                // body has no length.
                var length = Headers.FirstOrDefault(header => header.StartsWith("Content-Length: ")) is { } text ? int.Parse(text[16..]) : 0;
                // The 4 are the two line ends between headers and body.
                while (count < end + 4 + length)
                    count += await stream.ReadAsync(bytes.AsMemory(count)).ConfigureAwait(false);
                Body = Encoding.UTF8.GetString(bytes, end + 4, length);
                var content = Encoding.UTF8.GetBytes(body);
                // The connection is closed after the answer because the server accepts just one.
                await stream.WriteAsync(Encoding.ASCII.GetBytes(
                    $"HTTP/1.1 {status}\r\nX-Test: yes\r\nContent-Length: {content.Length}\r\nConnection: close\r\n\r\n"));
                await stream.WriteAsync(content);
            }
            catch (SocketException) { } // nobody came
        }
    }
}
