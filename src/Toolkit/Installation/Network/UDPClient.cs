/*
 * Wraps a UDP socket tied to one peer. Connect opens it and starts the receive loop, which hands
 * each datagram to the callback through OnReceived; Dispose closes the socket, and that ends the
 * loop.
 */
using System.Net;
using System.Net.Sockets;

namespace Toolkit;

/// <summary>Talks to one peer in datagrams, and hears nobody else.</summary>
public class UDPClient : IDisposable
{
    public int ClientId;
    public UdpClient? Socket;
    public IPEndPoint EndPoint;

    private CALLBACK<byte[]>? onReceiveData;

    public UDPClient(IPAddress iPAddress, int port) => EndPoint = new IPEndPoint(iPAddress, port);

    public UDPClient(int clientId, IPEndPoint endPoint) => (ClientId, EndPoint) = (clientId, endPoint);

    /// <summary>The callback runs on the thread that received something.</summary>
    public void Connect(int port, CALLBACK<byte[]>? onReceiveData)
    {
        this.onReceiveData = onReceiveData;
        Socket = new UdpClient(port);
        // Makes the system drop datagrams from others and lets SendData leave out the target.
        Socket.Connect(EndPoint);
        Datagrams.Receive(Socket, OnReceived);
    }

    public void SendData(byte[] data)
    {
        // Before Connect and after Dispose, data is dropped silently. The local copy keeps the
        // delegate from meeting a null Socket.
        if (Socket is { } socket)
            Datagrams.Send(() => socket.SendAsync(data)).Forget();
    }

    public void Dispose()
    {
        Socket?.Dispose();
        Socket = null;
        GC.SuppressFinalize(this);
    }

    private void OnReceived(UdpReceiveResult received)
    {
        EndPoint = received.RemoteEndPoint;
        Datagrams.Pass(onReceiveData, received.Buffer);
    }
}
