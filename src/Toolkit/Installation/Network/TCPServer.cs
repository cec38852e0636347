using System.Net;
using System.Net.Sockets;

namespace Toolkit;

/// <summary>
/// Serves one peer after the other on a thread of its own. Everything that is read goes to the callback, on that thread and
/// in a buffer that is used again, and is answered with one byte.
/// </summary>
public partial class TCPServer
{
    private static readonly byte[] acknowledgement = [1];

    private IPAddress? ipAddress;
    private int port;
    private CALLBACK<byte[], int>? onRecieveData;
    private Listening? listening;
    private volatile bool isReady;

    public bool IsReady => isReady;

    /// <summary>Who may talk to it; everybody unless set.</summary>
    public Func<IPAddress, bool>? Accepts { get; set; }

    public void Init(IPAddress ipAddress, int port, CALLBACK<byte[], int> onRecieveData)
    {
        isReady = false;
        (this.ipAddress, this.port, this.onRecieveData) = (ipAddress, port, onRecieveData);
    }

    /// <summary>Again if it couldn't listen before, for example because the port was taken.</summary>
    public void Start()
    {
        if (ipAddress is null)
            Log.Error("can't start server because server is null.");
        else if (listening is null or { HasEnded: true })
            listening = new Listening(this, new TcpListener(ipAddress, port));
    }

    /// <summary>Waits for its thread, unless it's called by the callback; then the thread ends after it.</summary>
    public void Stop()
    {
        var last = listening;
        listening = null;
        last?.Stop();
    }

    public void SendData(Socket? socket, byte[] data)
    {
        if (socket is { Connected: true })
            Send(socket, data).Forget();
    }

    private static async Task Send(Socket socket, byte[] data)
    {
        try
        {
            await socket.SendAsync(data).ConfigureAwait(false);
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            Log.Info($"an answer didn't reach its peer: {error.Message}");
        }
    }
}
