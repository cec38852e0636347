using System.Net;
using System.Net.Sockets;

namespace Toolkit;

/// <summary>Talks to a server. The callback runs on the thread that received something, in a buffer that is used again.</summary>
public class TCPClient
{
    private readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
    private readonly byte[] _recieveBuffer = new byte[8142];
    private CALLBACK<byte[], int>? onRecieveData;
    private volatile bool isReceiving;

    /// <summary>Until the other side has closed. The socket itself would go on saying that it's connected.</summary>
    public bool IsConnected => isReceiving;

    /// <summary>Waits for the connection and fails if there is none.</summary>
    public void Init(IPAddress ipAddress, int port, CALLBACK<byte[], int>? onRecieveData)
    {
        socket.Connect(ipAddress, port);
        this.onRecieveData = onRecieveData;
        isReceiving = true;
        Task.Run(Receive).Forget(); // what already waits isn't for the caller's thread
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

    public void Stop()
    {
        isReceiving = false;
        socket.Close();
    }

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
        finally
        {
            isReceiving = false;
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
