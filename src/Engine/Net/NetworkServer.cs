using System.Diagnostics.CodeAnalysis;
using System.Net.Sockets;
using LiteNetLib;

namespace Engine.Net;

/// <summary>Accepts connections: over the network, from this process, or both.</summary>
public class NetworkServer : NetworkEndpoint
{
    // A client sends a whole character at most; what is larger isn't put together.
    private const ushort MostFragments = 2048;

    private readonly Dictionary<long, Link> links = [];
    private NetManager? socket;
    private LoopLink? local;
    private bool isLocalNew;
    private long lastConnectionId = -1;
    private bool isRunning;

    public event Action<long>? PeerConnected;

    public event Action<long, DisconnectReason, SocketError>? PeerDisconnected;

    public override bool IsRunning => isRunning;

    public Dictionary<long, Link>.ValueCollection Links => links.Values;

    /// <summary>The port it listens on; 0 without a socket.</summary>
    public int Port => socket?.LocalPort ?? 0;

    public bool TryGetLink(long connectionId, [NotNullWhen(true)] out Link? link) => links.TryGetValue(connectionId, out link);

    /// <summary>The address of a connection, as text; empty if there is none.</summary>
    public string GetAddress(long connectionId) => links.TryGetValue(connectionId, out var link) ? link.Address : "";

    /// <summary>False if it runs already or the port is taken. Port 0 takes a free one.</summary>
    public bool Start(int port, int maxConnections)
    {
        if (!CanStart())
            return false;
        var listener = new EventBasedNetListener();
        var made = Sockets.Make(listener, Channels);
        made.MaxFragmentsCount = MostFragments;
        listener.ConnectionRequestEvent += request =>
        {
            if (made.ConnectedPeersCount < maxConnections)
                request.AcceptIfKey(ConnectionKey);
            else
                request.Reject();
        };
        listener.PeerConnectedEvent += peer => Join((Link)(peer.Tag = new UdpLink(peer)));
        listener.PeerDisconnectedEvent += (peer, info) =>
        {
            if (peer.Tag is Link link)
                Leave(link, (DisconnectReason)info.Reason, info.SocketErrorCode);
        };
        listener.NetworkReceiveEvent += (peer, data, _, _) =>
        {
            if (peer.Tag is Link link)
                Receive(link, data.RawData, data.Position, data.AvailableBytes);
        };
        if (!made.Start(port))
        {
            Log.Error($"{LogTag}: can't listen on port {port}");
            return false;
        }
        socket = made;
        isRunning = true;
        return true;
    }

    /// <summary>Serves this process only.</summary>
    public bool StartOffline() => CanStart() && (isRunning = true);

    public virtual void Stop()
    {
        isRunning = false;
        socket?.Stop();
        socket = null;
        local?.Close();
        local = null;
        links.Clear();
    }

    public override void Poll()
    {
        socket?.PollEvents();
        PollLocal();
        base.Poll();
    }

    public override void Flush()
    {
        foreach (var link in links.Values)
            link.Flush();
        socket?.TriggerUpdate();
    }

    /// <summary>The data reaches the client with its notice of the disconnection.</summary>
    public void Disconnect(long connectionId, ReadOnlySpan<byte> data = default)
    {
        if (!links.TryGetValue(connectionId, out var link))
            return;
        link.Flush();
        if (link is UdpLink udp)
            udp.Peer.Disconnect(data);
        else
            ((LoopLink)link).Close(data);
    }

    public void Send(
        long connectionId,
        ushort type,
        Action<NetWriter>? body = null,
        Delivery delivery = Delivery.ReliableOrdered,
        byte channel = 0)
    {
        var writer = Begin(type);
        body?.Invoke(writer);
        SendPacket(connectionId, writer, delivery, channel);
    }

    public void Send<T>(long connectionId, ushort type, T record, Delivery delivery = Delivery.ReliableOrdered, byte channel = 0)
        where T : INetRecord
    {
        var writer = Begin(type);
        record.Serialize(writer);
        SendPacket(connectionId, writer, delivery, channel);
    }

    /// <summary>Sends a message that holds its type already.</summary>
    public void SendPacket(long connectionId, NetWriter message, Delivery delivery = Delivery.ReliableOrdered, byte channel = 0)
    {
        if (links.TryGetValue(connectionId, out var link))
            link.Send(message.Written, delivery, channel);
    }

    public void SendToAll(ushort type, Action<NetWriter>? body = null, Delivery delivery = Delivery.ReliableOrdered, byte channel = 0)
    {
        var writer = Begin(type);
        body?.Invoke(writer);
        SendPacketToAll(writer, delivery, channel);
    }

    public void SendToAll<T>(ushort type, T record, Delivery delivery = Delivery.ReliableOrdered, byte channel = 0) where T : INetRecord
    {
        var writer = Begin(type);
        record.Serialize(writer);
        SendPacketToAll(writer, delivery, channel);
    }

    public void SendPacketToAll(NetWriter message, Delivery delivery = Delivery.ReliableOrdered, byte channel = 0)
    {
        foreach (var link in links.Values)
            link.Send(message.Written, delivery, channel);
    }

    /// <summary>Asks a client; see <see cref="NetworkClient.SendRequest"/>.</summary>
    public bool SendRequest<TRequest, TResponse>(
        long connectionId,
        ushort type,
        TRequest request,
        ResponseCallback<TResponse>? callback,
        int timeout = DefaultTimeout,
        Action<NetWriter>? extra = null)
        where TRequest : INetRecord, new()
        where TResponse : INetRecord, new()
    {
        links.TryGetValue(connectionId, out var link);
        return SendRequest(link, type, request, callback, timeout, extra);
    }

    internal LoopLink AcceptLocal()
    {
        var (server, client) = LoopLink.Pair();
        local = server;
        isLocalNew = true;
        return client;
    }

    private bool CanStart()
    {
        if (isRunning)
            Log.Error($"{LogTag}: the server runs already");
        return !isRunning;
    }

    private void PollLocal()
    {
        if (local is not { } link)
            return;
        if (isLocalNew)
        {
            isLocalNew = false;
            Join(link);
        }
        link.Receive(this);
        if (!link.IsClosed || local != link)
            return;
        local = null;
        Leave(link, DisconnectReason.RemoteConnectionClose, SocketError.Success);
    }

    private void Join(Link link)
    {
        link.ConnectionId = ++lastConnectionId;
        links[link.ConnectionId] = link;
        PeerConnected?.Invoke(link.ConnectionId);
    }

    private void Leave(Link link, DisconnectReason reason, SocketError error)
    {
        if (links.Remove(link.ConnectionId))
            PeerDisconnected?.Invoke(link.ConnectionId, reason, error);
    }
}
