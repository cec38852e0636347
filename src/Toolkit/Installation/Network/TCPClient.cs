using System.Net;
using System.Net.Sockets;

namespace Toolkit;

/// <summary>Talks to a server. The callback runs on the thread that received something, in a buffer that is used again.</summary>
public class TCPClient
{
    private readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
    private readonly byte[] _recieveBuffer = new byte[8142];
    private CALLBACK<byte[], int>? onRecieveData;

    /// <summary>The other side may have gone without our having read that yet.</summary>
    public bool IsConnected
    {
        get
        {
            try
            {
                return socket.Connected && !(socket.Poll(1, SelectMode.SelectRead) && socket.Available == 0);
            }
            catch (Exception error) when (error is SocketException or ObjectDisposedException)
            {
                return false;
            }
        }
    }

    /// <summary>Waits for the connection and fails if there is none.</summary>
    public void Init(IPAddress ipAddress, int port, CALLBACK<byte[], int>? onRecieveData)
    {
        socket.Connect(ipAddress, port);
        this.onRecieveData = onRecieveData;
        Receive().Forget();
    }

    public void SendData(byte[] data)
    {
        if (IsConnected)
            Send().Forget();

        async Task Send()
        {
            try
            {
                await socket.SendAsync(data).ConfigureAwait(false);
            }
            catch (Exception error) when (error is SocketException or ObjectDisposedException)
            {
                Log.Error($"SocketException: {error.Message}");
            }
        }
    }

    public void Stop() => socket.Close();

    private async Task Receive()
    {
        try
        {
            while (await socket.ReceiveAsync(_recieveBuffer).ConfigureAwait(false) is var count and > 0)
                Pass(count);
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            Log.Info($"the connection has ended: {error.Message}");
        }
    }

    // A callback that fails doesn't keep what follows from being heard.
    private void Pass(int count)
    {
        try
        {
            onRecieveData?.Invoke(_recieveBuffer, count);
        }
        catch (Exception error)
        {
            Log.Error(error, "what a server sent couldn't be used");
        }
    }
}
