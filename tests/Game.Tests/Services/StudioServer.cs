/*
 * Answers HTTP requests from a table that the tests fill, and keeps a log of what was asked. The
 * constructor starts AcceptAll, which hands each connection to its own Serve. Serve reads one
 * request, logs it, waits for Delay, sends the answer and closes the connection. Tests change the
 * table and read the log while connections are being served, hence the concurrent collections.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

/// <summary>A small web server on this machine that answers as the test says, late, cut off or not at all.</summary>
public sealed class StudioServer : IDisposable
{
    /// <summary>
    /// Port 0 lets the system choose a free port, so several servers can run at once. Address tells
    /// which one it became.
    /// </summary>
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly ConcurrentDictionary<string, (int Status, byte[] Body)> answers = new();

    public StudioServer()
    {
        listener.Start();
        AcceptAll().Forget();
    }

    public string Address => $"http://{listener.LocalEndpoint}";

    /// <summary>"POST /path token body", in the order in which they came.</summary>
    public ConcurrentQueue<string> Requests { get; } = new();

    /// <summary>Before each answer begins.</summary>
    public TimeSpan Delay { get; set; }

    /// <summary>The line breaks after so many bytes of a body.</summary>
    public int? CutOffAfter { get; set; }

    public StudioServer Answer(string path, int status, string body) => Answer(path, status, Encoding.UTF8.GetBytes(body));

    public StudioServer Answer(string path, int status, byte[] body)
    {
        // The path is compared whole, with any query, and a later answer replaces the earlier one.
        // That is how a test lets a failing address recover.
        answers[path] = (status, body);
        return this;
    }

    /// <summary>
    /// Stopping makes the waiting accept throw, which ends AcceptAll. Connections that are already
    /// being served go on.
    /// </summary>
    public void Dispose() => listener.Stop();

    private async Task AcceptAll()
    {
        while (true)
        {
            TcpClient peer;
            try
            {
                peer = await listener.AcceptTcpClientAsync().ConfigureAwait(false);
            }
            catch (Exception error) when (error is SocketException or ObjectDisposedException)
            {
                return;
            }
            // This isn't awaited, so a delayed answer doesn't hold up the next client.
            Serve(peer).Forget();
        }
    }

    private async Task Serve(TcpClient peer)
    {
        using (peer)
        {
            try
            {
                var stream = peer.GetStream();
                var bytes = new MemoryStream();
                var piece = new byte[8192];
                int end;
                // The headers end at the first empty line and may come in several pieces. All
                // bytes so far are searched each time, because the mark itself can be split
                // between two reads. The buffer is longer than what was written, so the search is
                // held to Length.
                while ((end = bytes.GetBuffer().AsSpan(0, (int)bytes.Length).IndexOf("\r\n\r\n"u8)) < 0)
                    bytes.Write(piece, 0, await stream.ReadAsync(piece).ConfigureAwait(false));
                var lines = Encoding.UTF8.GetString(bytes.GetBuffer(), 0, end).Split("\r\n");
                var length = int.Parse(Header("Content-Length") ?? "0");
                // The 4 is the length of the end mark. With headers of 100 bytes and a body of 20,
                // it reads on until 124 bytes are there.
                while (bytes.Length < end + 4 + length)
                    bytes.Write(piece, 0, await stream.ReadAsync(piece).ConfigureAwait(false));
                var body = Encoding.UTF8.GetString(bytes.GetBuffer(), end + 4, length);
                var words = lines[0].Split(' ');
                var (status, answer) = answers.TryGetValue(words[1], out var known) ? known : (404, []);
                // Logged before the delay, so a test sees the request even if its answer comes
                // late or is cut off. A dash stands where no token was sent.
                Requests.Enqueue($"{words[0]} {words[1]} {Header("Authorization") ?? "-"} {body}");
                await Task.Delay(Delay).ConfigureAwait(false);
                // The full length is announced even if CutOffAfter sends less, so the client can
                // tell that something is missing.
                await stream.WriteAsync(
                    Encoding.ASCII.GetBytes($"HTTP/1.1 {status} X\r\nContent-Length: {answer.Length}\r\nConnection: close\r\n\r\n")).ConfigureAwait(false);
                // An answer to HEAD has headers only, with the length the body would have.
                if (words[0] != "HEAD")
                    await stream.WriteAsync(answer.AsMemory(0, Math.Min(CutOffAfter ?? int.MaxValue, answer.Length))).ConfigureAwait(false);

                // For "Content-Length: 20" it skips the 14 letters of the name and the 2 of the
                // separator, which leaves "20". Null means the header wasn't sent.
                string? Header(string name) =>
                    lines.FirstOrDefault(line => line.StartsWith(name + ": ", StringComparison.OrdinalIgnoreCase))?[(name.Length + 2)..];
            }
            catch (IOException)
            {
                // The client has gone.
            }
        }
    }
}
