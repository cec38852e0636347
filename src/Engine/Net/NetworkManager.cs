using System.Net.Sockets;
using System.Security.Cryptography;

namespace Engine.Net;

/// <summary>
/// A server and a client side by side, polled once a frame. Derive from it to register messages and requests; several
/// managers can live in one process.
/// </summary>
[HookOrder(Frame = -100)]
public class NetworkManager : Component
{
    public string networkAddress = "127.0.0.1";
    public int networkPort = 7770;
    public int maxConnections = 4;
    public string connectionKey = "";

    /// <summary>A client comes by web socket; a server takes those, too.</summary>
    public bool useWebSocket;

    /// <summary>Encrypted. A server needs a certificate for it.</summary>
    public bool webSocketSecure;

    /// <summary>A file with the certificate, its key and whoever vouches for it.</summary>
    public string webSocketCertPath = "";
    public string webSocketCertPassword = "";

    private bool isRegistered;
    private bool isOffline;

    public NetworkManager()
    {
        Server = new NetworkServer { LogTag = $"{GetType().Name}.Server" };
        Client = new NetworkClient { LogTag = $"{GetType().Name}.Client" };
        Server.ExplainRefusal = ExplainRefusal;
        Server.PeerConnected += OnPeerConnected;
        Server.PeerDisconnected += OnPeerDisconnected;
        Client.Connected += OnClientConnected;
        Client.Disconnected += (reason, error, data) =>
        {
            OnStopClient();
            OnClientDisconnected(reason, error, data);
        };
    }

    public NetworkServer Server { get; }

    public NetworkClient Client { get; }

    public bool IsServer => Server.IsRunning;

    public bool IsClient => Client.IsRunning;

    public bool IsClientConnected => Client.IsConnected;

    public bool IsNetworkActive => IsServer || IsClient;

    /// <summary>Milliseconds from this client to its server and back.</summary>
    public int Rtt => Client.Rtt;

    /// <summary>Asked at each start.</summary>
    protected virtual Edition Edition => default;

    /// <summary>False if it runs already or the port is taken.</summary>
    public virtual bool StartServer()
    {
        Register();
        Server.Edition = Edition;
        Server.ConnectionKey = connectionKey;
        if (!(isOffline ? Server.StartOffline() : Server.Start(networkPort, maxConnections)))
            return false;
        if (useWebSocket && !isOffline && !OpenToWeb())
        {
            Server.Stop();
            return false;
        }
        OnStartServer();
        return true;
    }

    public bool StartClient() => StartClient(networkAddress, networkPort);

    /// <summary>False if it runs already. Beside a server of this manager it joins that one, whatever the address.</summary>
    public virtual bool StartClient(string address, int port)
    {
        Register();
        (networkAddress, networkPort) = (address, port);
        Client.Edition = Edition;
        Client.ConnectionKey = connectionKey;
        if (!(IsServer ? Client.Start(Server) : useWebSocket ? Client.StartWeb(address, port, webSocketSecure) : Client.Start(address, port)))
            return false;
        OnStartClient(Client);
        return true;
    }

    /// <summary>A server with a client of its own; offline there is no socket, so nobody else can join.</summary>
    public virtual bool StartHost(bool offline = false)
    {
        isOffline = offline;
        var isStarted = StartServer();
        isOffline = false;
        if (!isStarted)
            return false;
        OnStartHost();
        return StartClient();
    }

    public virtual void StopServer()
    {
        if (!IsServer)
            return;
        Server.Flush();
        Server.Stop();
        OnStopServer();
    }

    public virtual void StopClient()
    {
        if (!IsClient)
            return;
        Client.Stop();
        OnStopClient();
    }

    /// <summary>Stops the client and the server, whichever run.</summary>
    public virtual void StopHost()
    {
        if (IsServer && IsClient)
            OnStopHost();
        StopClient();
        StopServer();
    }

    /// <summary>Runs once, at the first start at the latest.</summary>
    protected virtual void RegisterMessages() { }

    /// <summary>What a client of another edition gets with its refusal.</summary>
    protected virtual byte[] ExplainRefusal(Edition theirs) => [];

    public virtual void OnStartServer() { }

    public virtual void OnStopServer() { }

    public virtual void OnStartClient(NetworkClient client) { }

    /// <summary>Also after the connection was lost.</summary>
    public virtual void OnStopClient() { }

    public virtual void OnStartHost() { }

    public virtual void OnStopHost() { }

    public virtual void OnPeerConnected(long connectionId) { }

    public virtual void OnPeerDisconnected(long connectionId, DisconnectReason reason, SocketError socketError) { }

    public virtual void OnClientConnected() { }

    /// <summary>The connection was refused or lost; the client has stopped already. The data is what the server sent along.</summary>
    public virtual void OnClientDisconnected(DisconnectReason reason, SocketError socketError, byte[] data) { }

    protected override void OnStarted() => Register();

    protected override void OnFrame()
    {
        Server.Poll();
        Client.Poll();
    }

    protected override void OnLateFrame()
    {
        Server.Flush();
        Client.Flush();
    }

    protected override void OnDestroyed()
    {
        StopHost();
        Server.EndAllRequests();
        Client.EndAllRequests();
    }

    private bool OpenToWeb()
    {
        try
        {
            return Server.OpenToWeb(maxConnections, webSocketSecure ? Certificates.Read(webSocketCertPath, webSocketCertPassword) : null);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or CryptographicException)
        {
            Log.Error($"{Name}: the certificate '{webSocketCertPath}' can't be used: {error.Message}");
            return false;
        }
    }

    private void Register()
    {
        if (isRegistered)
            return;
        isRegistered = true;
        RegisterMessages();
    }
}
