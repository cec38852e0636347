using System.Net;
using System.Net.Sockets;
using LiteNetLib;

namespace Engine.Net;

/// <summary>One connection to a server.</summary>
public partial class NetworkClient : NetworkEndpoint
{
    private const int MostKnocks = 10;
    private const float BetweenKnocks = 0.5f;

    private NetManager? socket;
    private Link? link;
    private bool isRunning;
    private bool isLocalNew;
    private int knocks;
    private Task<IPEndPoint>? search;

    public event Action? Connected;

    /// <summary>The connection was refused or lost; the last argument is what the server sent along. Not raised by <see cref="Stop"/>.</summary>
    public event Action<DisconnectReason, SocketError, byte[]>? Disconnected;

    /// <summary>Who asks, for servers that tell their clients apart.</summary>
    public string Name { get; set; } = "";

    public override bool IsRunning => isRunning;

    public bool IsConnected { get; private set; }

    /// <summary>Somebody else brings its link to the server: for tests, whose clock no socket knows.</summary>
    internal bool WaitsForLink { get; set; }

    /// <summary>Seconds until a server that says nothing counts as gone. One that has just started may load for longer.</summary>
    public float Patience { get; set; } = 5;

    /// <summary>Asked when nobody has answered in time: whether the server is known to come back.</summary>
    public Func<bool>? IsWorthWaiting { get; set; }

    /// <summary>Where it knocks, or is connected to.</summary>
    public IPAddress? ServerAddress { get; private set; }

    /// <summary>How often it has begun to knock anew.</summary>
    internal int Waits { get; private set; }

    /// <summary>Milliseconds to the server and back.</summary>
    public int Rtt => link?.Rtt ?? 0;

    /// <summary>False if it runs already. Whether there is such a server, and whether it answers, is told later.</summary>
    public bool Start(string address, int port)
    {
        if (!CanStart() || port is < 1 or > ushort.MaxValue)
            return false;
        if (WaitsForLink)
            return isRunning = true;
        var listener = new EventBasedNetListener();
        var made = Sockets.Make(listener, Channels);
        (made.ReconnectDelay, made.MaxConnectAttempts) = ((int)(BetweenKnocks * 1000), (int)(Patience / BetweenKnocks));
        listener.ConnectionRequestEvent += request => request.RejectForce();
        listener.PeerConnectedEvent += peer =>
        {
            if (link is UdpLink waiting)
                waiting.GoOn(peer);
            else
                Join(new UdpLink(peer) { SendsWholeFrames = SendsWholeFrames, IsUnheard = true });
        };
        listener.PeerDisconnectedEvent += (peer, info) =>
        {
            var data = info.AdditionalData is { AvailableBytes: > 0 } rest ? rest.GetRemainingBytes() : [];
            var reason = (DisconnectReason)info.Reason;
            // A busy server says yes a moment before it knows us.
            if (reason == DisconnectReason.PeerNotFound && link is UdpLink { IsUnheard: true } && ++knocks < MostKnocks)
            {
                made.Connect(new IPEndPoint(peer.Address, peer.Port), Greeting.Write(this));
                return;
            }
            if (reason == DisconnectReason.ConnectionFailed && link is null && IsWorthWaiting?.Invoke() == true)
            {
                Waits++;
                made.Connect(new IPEndPoint(peer.Address, peer.Port), Greeting.Write(this));
                return;
            }
            // One that has started anew doesn't know us: the one we were with has gone.
            Lose(reason == DisconnectReason.PeerNotFound ? DisconnectReason.RemoteConnectionClose : reason, info.SocketErrorCode, data);
        };
        listener.NetworkReceiveEvent += (_, data, _, _) =>
        {
            (link as UdpLink)?.Hear();
            if (link is not null)
                Receive(link, data.RawData, data.Position, data.AvailableBytes);
        };
        listener.NetworkErrorEvent += (_, error) => OnClientReceive(new(ClientEventType.Error, link, Error: error));
        if (!made.Start())
            return false;
        (socket, knocks) = (made, 0);
        // To find a name takes seconds where nobody knows it.
        search = IPAddress.TryParse(address, out var known)
            ? Task.FromResult(new IPEndPoint(known, port))
            : Task.Run(() => NetUtils.MakeEndPoint(address, port));
        isRunning = true;
        return true;
    }

    /// <summary>Connects to a server of the same process.</summary>
    public bool Start(NetworkServer server)
    {
        if (!CanStart())
            return false;
        link = server.AcceptLocal(Name);
        isRunning = isLocalNew = true;
        return true;
    }

    /// <summary>Whoever still waits for an answer is told at once that there will be none.</summary>
    public virtual void Stop()
    {
        Close();
        EndAllRequests(ResponseCode.Disconnected);
    }

    private void Close()
    {
        link?.Flush();
        if (link is not UdpLink)
            link?.Close();
        link = null;
        StopWeb();
        (search, ServerAddress) = (null, null);
        socket?.Stop();
        socket = null;
        isRunning = IsConnected = false;
    }

    public override void Poll()
    {
        if (search is { IsCompleted: true } found)
        {
            search = null;
            Connect(found);
        }
        socket?.PollEvents();
        PollLocal();
        PollWeb();
        base.Poll();
    }

    /// <summary>Everything that happens to the connection comes by here. Messages are read, and the others are told, by the base.</summary>
    public virtual void OnClientReceive(ClientEvent happened)
    {
        switch (happened.Type)
        {
            case ClientEventType.Connected:
                Connected?.Invoke();
                break;
            case ClientEventType.Data:
                base.Receive(happened.Link!, happened.Data.Array!, happened.Data.Offset, happened.Data.Count);
                break;
            case ClientEventType.Disconnected:
                Disconnected?.Invoke(happened.Reason, happened.Error, happened.Data.Array!);
                break;
        }
    }

    internal override void Receive(Link link, byte[] data, int start, int count) =>
        OnClientReceive(new(ClientEventType.Data, link, new(data, start, count)));

    public override void Flush()
    {
        link?.Flush();
        socket?.TriggerUpdate();
    }

    public void Send(ushort type, Action<NetWriter>? body = null, Delivery delivery = Delivery.ReliableOrdered, byte channel = 0)
    {
        var writer = Begin(type);
        body?.Invoke(writer);
        SendPacket(writer, delivery, channel);
    }

    public void Send<T>(ushort type, T record, Delivery delivery = Delivery.ReliableOrdered, byte channel = 0) where T : INetRecord
    {
        var writer = Begin(type);
        record.Serialize(writer);
        SendPacket(writer, delivery, channel);
    }

    /// <summary>Sends a message that holds its type already.</summary>
    public void SendPacket(NetWriter message, Delivery delivery = Delivery.ReliableOrdered, byte channel = 0) =>
        link?.Send(message.Written, delivery, channel);

    /// <summary>
    /// Asks the server. False, with <see cref="ResponseCode.Unimplemented"/> at once, if no such answer is registered.
    /// Otherwise the callback runs once: with the answer, or when the time is out, also if there is no connection.
    /// </summary>
    public bool SendRequest<TRequest, TResponse>(
        ushort type,
        TRequest request,
        ResponseCallback<TResponse>? callback,
        int timeout = DefaultTimeout,
        Action<NetWriter>? extra = null)
        where TRequest : INetRecord, new()
        where TResponse : INetRecord, new() => SendRequest(link, type, request, callback, timeout, extra);

    public Task<RequestResult<TResponse>> SendRequestAsync<TRequest, TResponse>(
        ushort type,
        TRequest request,
        int timeout = DefaultTimeout,
        Action<NetWriter>? extra = null)
        where TRequest : INetRecord, new()
        where TResponse : INetRecord, new()
    {
        var ending = new TaskCompletionSource<RequestResult<TResponse>>();
        SendRequest<TRequest, TResponse>(
            type,
            request,
            // The message's buffer is used again before the awaiting code runs.
            (context, code, response) => ending.SetResult(new(new(context.Id, context.ConnectionId, context.Reader.Keep()), code, response)),
            timeout,
            extra);
        return ending.Task;
    }

    private void Connect(Task<IPEndPoint> found)
    {
        if (!found.IsCompletedSuccessfully)
        {
            Lose(DisconnectReason.UnknownHost, SocketError.HostNotFound, []);
            return;
        }
        ServerAddress = found.Result.Address;
        socket!.Connect(found.Result, Greeting.Write(this));
    }

    private bool CanStart()
    {
        if (isRunning)
            Log.Error($"{LogTag}: the client runs already");
        return !isRunning;
    }

    private void PollLocal()
    {
        if (link is not LoopLink local)
            return;
        if (isLocalNew)
        {
            isLocalNew = false;
            Join(local);
        }
        local.Receive(this);
        if (local.IsClosed && link == local)
            Lose(DisconnectReason.RemoteConnectionClose, SocketError.Success, local.ClosingData);
    }

    internal void Join(Link made)
    {
        link = made;
        IsConnected = true;
        OnClientReceive(new(ClientEventType.Connected, made));
    }

    internal void Lose(DisconnectReason reason, SocketError error, byte[] data)
    {
        if (!isRunning)
            return;
        var (lost, last) = (link, lastRequestId);
        Close();
        OnClientReceive(new(ClientEventType.Disconnected, lost, data, reason, error));
        EndRequests(last, ResponseCode.Disconnected);
    }
}
