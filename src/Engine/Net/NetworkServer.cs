using System.Diagnostics.CodeAnalysis;
using System.Net;
using System.Net.Sockets;
using LiteNetLib;
using LiteNetLib.Utils;

namespace Engine.Net;

/// <summary>Accepts connections: over the network, from this process, or both.</summary>
public partial class NetworkServer : NetworkEndpoint
{
    // A client sends a whole character at most; what is larger isn't put together.
    private const ushort MostFragments = 2048;

    // In milliseconds, for what is still to be sent when the server stops.
    private const int LongestFarewell = 500;

    // The socket's thread takes everything from the queue first, and sends it together a moment later.
    private const int TimeToSend = 50;

    private readonly Dictionary<long, Link> links = [];
    private NetManager? socket;
    private LoopLink? local;
    private bool isLocalNew;
    private long lastConnectionId = -1;
    private bool isRunning;

    /// <summary>After all that a client sent in one go has been handled; false if some of it was nonsense.</summary>
    public event Action<Link, bool>? Received;

    public event Action<long>? PeerConnected;

    public event Action<long, DisconnectReason, SocketError>? PeerDisconnected;

    public override bool IsRunning => isRunning;

    public Dictionary<long, Link>.ValueCollection Links => links.Values;

    /// <summary>What a client of another edition is told.</summary>
    public Func<Edition, byte[]>? ExplainRefusal { get; set; }

    /// <summary>One of this machine's; without one, all of them are listened at.</summary>
    public string ListenAddress { get; set; } = "";

    /// <summary>The port it listens on; 0 without a socket.</summary>
    public int Port => socket?.LocalPort ?? 0;

    public bool TryGetLink(long connectionId, [NotNullWhen(true)] out Link? link) => links.TryGetValue(connectionId, out link);

    /// <summary>The address of a connection, as text; empty if there is none.</summary>
    public string GetAddress(long connectionId) => links.TryGetValue(connectionId, out var link) ? link.Address : "";

    /// <summary>What a client calls itself. Only a <see cref="NetworkEndpoint.Secret"/> makes that worth anything.</summary>
    public string GetName(long connectionId) => links.TryGetValue(connectionId, out var link) ? link.Name : "";

    /// <summary>False if it runs already or can't listen there. Port 0 takes a free one.</summary>
    public bool Start(int port, int maxConnections)
    {
        if (!CanStart())
            return false;
        var listener = new EventBasedNetListener();
        var made = Sockets.Make(listener, Channels);
        made.MaxFragmentsCount = SendsWholeFrames ? ushort.MaxValue : MostFragments;
        listener.ConnectionRequestEvent += request =>
        {
            byte[] why = [];
            if (made.ConnectedPeersCount >= maxConnections || !IsWelcome(request.Data, request.RemoteEndPoint.Address, out var name, out why))
                request.Reject(why);
            else if (request.Accept() is { Tag: not Link } peer) // else it knocked several times, and is in
                peer.Tag = name;
        };
        listener.PeerConnectedEvent += peer =>
        {
            var link = new UdpLink(peer) { Name = peer.Tag as string ?? "", SendsWholeFrames = SendsWholeFrames };
            peer.Tag = link;
            Join(link);
        };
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
        if (!Listen(made, port))
        {
            Log.Error($"{LogTag}: can't listen on port {port}{(ListenAddress.Length > 0 ? $" of {ListenAddress}" : "")}");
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
        LetLeave();
        socket?.Stop();
        socket = null;
        local?.Close();
        local = null;
        StopWeb();
        foreach (var link in links.Values)
            link.Allowance?.End();
        links.Clear();
    }

    public override void Poll()
    {
        HandleDelayed();
        socket?.PollEvents();
        PollLocal();
        PollWeb();
        base.Poll();
    }

    public override void Flush()
    {
        foreach (var link in links.Values)
            link.Flush();
        socket?.TriggerUpdate();
    }

    /// <summary>The data reaches the client with its notice of the disconnection. What it has sent and still waits is dropped.</summary>
    public void Disconnect(long connectionId, ReadOnlySpan<byte> data = default)
    {
        if (!links.TryGetValue(connectionId, out var link))
            return;
        link.Allowance?.End();
        link.Flush();
        link.Close(data);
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

    protected override void OnReceived(Link link, bool isIntact) => Received?.Invoke(link, isIntact);

    internal LoopLink AcceptLocal(string name)
    {
        var (server, client) = LoopLink.Pair();
        server.Name = name;
        server.SendsWholeFrames = client.SendsWholeFrames = SendsWholeFrames;
        local = server;
        isLocalNew = true;
        return client;
    }

    // The socket's thread sends, and stopping drops what it hasn't come to yet.
    private void LetLeave()
    {
        for (var i = 0; i < LongestFarewell && links.Values.Any(link => link.IsSending); i++)
        {
            socket?.TriggerUpdate();
            Thread.Sleep(1);
        }
        if (socket is { ConnectedPeersCount: > 0 })
            Thread.Sleep(TimeToSend);
    }

    private bool IsWelcome(NetDataReader greeting, IPAddress address, out string name, out byte[] why)
    {
        why = [];
        var fault = Greeting.Check(greeting, ConnectionKey, Secret, out name, out var edition);
        if (fault is null && edition.Number != Edition.Number)
        {
            if (Log.IsNew($"{LogTag} refused {address}"))
                Log.Info($"{LogTag}: {address} is refused: its game (version {edition.Version}) doesn't fit this one ({Edition.Version})");
            why = ExplainRefusal?.Invoke(edition) ?? [];
            return false;
        }
        if (fault is not null && Secret.Length > 0 && Log.IsNew($"{LogTag} refused {address} {fault}"))
            Log.Warning($"{LogTag}: {address} is refused, as it has {fault}");
        return fault is null;
    }

    private bool Listen(NetManager made, int port)
    {
        if (ListenAddress.Length == 0)
            return made.Start(port);
        if (!IPAddress.TryParse(ListenAddress, out var address))
            return false;
        made.IPv6Enabled = address.AddressFamily == AddressFamily.InterNetworkV6;
        return made.Start(made.IPv6Enabled ? IPAddress.Loopback : address, made.IPv6Enabled ? address : IPAddress.IPv6Loopback, port);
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

    internal void Join(Link link)
    {
        link.ConnectionId = ++lastConnectionId;
        link.Allowance = link is LoopLink || SendsWholeFrames || Secret.Length > 0 ? null : new();
        links[link.ConnectionId] = link;
        PeerConnected?.Invoke(link.ConnectionId);
    }

    internal void Leave(Link link, DisconnectReason reason, SocketError error)
    {
        if (!links.Remove(link.ConnectionId))
            return;
        link.Allowance?.End();
        PeerDisconnected?.Invoke(link.ConnectionId, reason, error);
        EndRequests(link);
    }
}
