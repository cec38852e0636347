/*
 * Listens on one UDP port and remembers who has sent something. Start opens the socket and the
 * receive loop; OnReceived notes each sender before passing the data on, and SendData without an
 * end point goes to everyone noted. The client table is shared between receiving and sending
 * threads, so it's used only under its lock.
 */
using System.Net;
using System.Net.Sockets;

namespace Toolkit;

/// <summary>Hears from everybody and can answer all that it has heard from together.</summary>
public static class UDPServer
{
    /// <summary>
    /// Keyed by address alone, and the first port stays: if one machine sends from port 5000 and
    /// later from 5001, broadcasts go to 5000.
    /// </summary>
    private static readonly Dictionary<IPAddress, IPEndPoint> clients = [];
    private static UdpClient? udpListener;
    private static CALLBACK<byte[]>? onReceiveData;

    /// <summary>What the installation is meant for; nobody is turned away.</summary>
    public static int MaxPlayers { get; private set; }

    public static int Port { get; private set; }

    /// <summary>The callback runs on the thread that received something.</summary>
    public static void Start(int maxPlayers, int port, CALLBACK<byte[]>? onReceiveData)
    {
        (MaxPlayers, Port, UDPServer.onReceiveData) = (maxPlayers, port, onReceiveData);
        ServicesLog.Save("Starting server...");
        // A later Start replaces the callback but keeps the open socket.
        if (udpListener is null)
        {
            try
            {
                // If this throws, udpListener stays null, so another Start can try again.
                udpListener = new UdpClient(port);
                Datagrams.Receive(udpListener, OnReceived);
            }
            catch (SocketException error)
            {
                ServicesLog.Report(error.Message);
            }
        }
        ServicesLog.Save($"Server started on port {Port}.");
    }

    public static void SendData(IPEndPoint? endPoint, byte[]? data)
    {
        if (data is { Length: > 0 } && endPoint is not null && udpListener is { } listener)
            Datagrams.Send(() => listener.SendAsync(data, endPoint)).Forget();
    }

    public static void SendData(byte[]? data)
    {
        // Copied under the lock, so sending neither holds up receivers nor walks a table that
        // changes.
        IPEndPoint[] known;
        lock (clients)
            known = [.. clients.Values];
        foreach (var client in known)
            SendData(client, data);
    }

    private static void OnReceived(UdpReceiveResult received)
    {
        Log.Error("receive something!");
        lock (clients)
        {
            clients.TryAdd(received.RemoteEndPoint.Address, received.RemoteEndPoint);
        }
        Datagrams.Pass(onReceiveData, received.Buffer);
    }
}
