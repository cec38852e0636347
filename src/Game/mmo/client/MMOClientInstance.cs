using System.Net.Sockets;
using Engine.Net;

namespace Torvane.MMO;

/// <summary>
/// The client's way into the cluster: the connection to the central server, and whoever leads it from there into a map. There is
/// one for the whole run.
/// </summary>
public partial class MMOClientInstance : Component
{
    public CentralNetworkManager centralNetworkManager = null!;
    public MapNetworkManager? mapNetworkManager;
    public MmoNetworkSetting[] networkSettings = [];

    /// <summary>Not every server takes web sockets, and not every network lets anything else through.</summary>
    public bool useWebSocket;

    /// <summary>Encrypted, and sure of the server.</summary>
    public bool webSocketSecure;

    /// <summary>What each of these is told ends with what the server had to say about it.</summary>
    public event Action? onCentralClientConnected;
    public event Action<DisconnectReason, SocketError, UITextKeys>? onCentralClientDisconnected;
    public event Action? onCentralClientStopped;
    public event Action? onMapClientConnected;
    public event Action<DisconnectReason, SocketError, UITextKeys>? onMapClientDisconnected;
    public event Action? onMapClientStopped;

    public static MMOClientInstance? Singleton { get => field.Exists() ? field : null; private set; }

    /// <summary>To come back to; a front end may set them.</summary>
    public static string SelectedCentralAddress { get; set; } = "";
    public static int SelectedCentralPort { get; set; }

    public CentralNetworkManager CentralNetworkManager => centralNetworkManager;

    public MapNetworkManager? MapNetworkManager => mapNetworkManager;

    public MmoNetworkSetting[] NetworkSettings => networkSettings;

    public bool UseWebSocket => useWebSocket;

    public bool WebSocketSecure => webSocketSecure;

    public string SelectedChannelId { get; set; } = "";

    /// <summary>Somebody has signed in with the same account elsewhere, and nobody has here since.</summary>
    public bool IsReplaced { get; private set; }

    /// <summary>Towards the last one.</summary>
    public void StartCentralClient() => StartCentralClient(centralNetworkManager.networkAddress, centralNetworkManager.networkPort);

    public void StartCentralClient(string address, int port)
    {
        (centralNetworkManager.useWebSocket, centralNetworkManager.webSocketSecure) = (useWebSocket, webSocketSecure);
        centralNetworkManager.StartClient(address, port);
    }

    public void StopCentralClient() => centralNetworkManager.StopClient();

    public bool IsConnectedToCentralServer() => centralNetworkManager.IsClientConnected;

    public void StartMapClient(string sceneName, string address, int port)
    {
        if (mapNetworkManager is null)
            return;
        mapNetworkManager.Assets.onlineScene = sceneName;
        (mapNetworkManager.useWebSocket, mapNetworkManager.webSocketSecure) = (useWebSocket, webSocketSecure);
        mapNetworkManager.StartClient(ServerAddress.As(address, centralNetworkManager.networkAddress), port);
    }

    public void StopMapClient() => mapNetworkManager?.StopClient();

    public void ClearClientData()
    {
        (SelectedCentralAddress, SelectedCentralPort) = ("", 0);
        (GameInstance.UserId, GameInstance.UserToken, GameInstance.SelectedCharacterId) = ("", "", "");
    }

    protected override void OnCreated()
    {
        if (mapNetworkManager is null)
            WaitUntilReady().Forget();
        if (Singleton is not null)
        {
            GameObject.Destroy();
            return;
        }
        GameObject.KeepAcrossScenes();
        Singleton = this;
        AddNamedServer();
    }

    protected override void OnEnabled()
    {
        centralNetworkManager.onClientConnected += OnCentralConnected;
        centralNetworkManager.onClientDisconnected += OnCentralDisconnected;
        centralNetworkManager.onClientStopped += OnCentralStopped;
        ClientGenericActions.onClientConnected += OnMapConnected;
        ClientGenericActions.onClientDisconnected += OnMapDisconnected;
        ClientGenericActions.onClientStopped += OnMapStopped;
    }

    protected override void OnDisabled()
    {
        centralNetworkManager.onClientConnected -= OnCentralConnected;
        centralNetworkManager.onClientDisconnected -= OnCentralDisconnected;
        centralNetworkManager.onClientStopped -= OnCentralStopped;
        ClientGenericActions.onClientConnected -= OnMapConnected;
        ClientGenericActions.onClientDisconnected -= OnMapDisconnected;
        ClientGenericActions.onClientStopped -= OnMapStopped;
    }

    /// <summary>A host's manager is of another kind, and leads into no cluster.</summary>
    private async Task WaitUntilReady()
    {
        await Wait.Until(static () => BaseGameNetworkManager.Singleton is not null);
        mapNetworkManager = BaseGameNetworkManager.Singleton as MapNetworkManager;
    }

    private void OnCentralConnected() => onCentralClientConnected?.Invoke();

    private void OnCentralDisconnected(DisconnectReason reason, SocketError socketError, UITextKeys message)
    {
        IsReplaced |= message == UITextKeys.UI_ERROR_ACCOUNT_LOGGED_IN_BY_OTHER;
        onCentralClientDisconnected?.Invoke(reason, socketError, message);
        ClearClientData();
    }

    private void OnCentralStopped() => onCentralClientStopped?.Invoke();

    private void OnMapConnected() => onMapClientConnected?.Invoke();

    private void OnMapDisconnected(DisconnectReason reason, SocketError socketError, UITextKeys message)
    {
        IsReplaced |= message == UITextKeys.UI_ERROR_ACCOUNT_LOGGED_IN_BY_OTHER;
        onMapClientDisconnected?.Invoke(reason, socketError, message);
    }

    // On the way from one map to the next nobody goes back: a connection lost meanwhile would cost the token.
    private void OnMapStopped()
    {
        onMapClientStopped?.Invoke();
        if (IsInCluster && mapNetworkManager is { IsWarping: false } && !centralNetworkManager.IsClient)
            StartCentralClient();
    }
}
