/*
 * Keeps a server linked to the central one and registered there. OnAppStart notes that the link is
 * wanted and connects; each connect event sends a registration, and a disconnect or a failed start
 * leads through ComeBack to another try a second later. OnAppStop withdraws the wish, which ends
 * that circle.
 */
using Engine.Net;

namespace Torvane.MMO;

/// <summary>A server's connection to the central one. It comes back by itself, and introduces the server each time.</summary>
public partial class ClusterClient : NetworkClient
{
    private readonly IAppServer _appServer;
    private bool isWanted;

    public ClusterClient(IAppServer appServer)
    {
        _appServer = appServer;
        LogTag = $"ClusterClient:{appServer.PeerType}";
        ConnectionKey = ClusterServer.Key;
        EnableRequestResponse(MMOMessageTypes.Request, MMOMessageTypes.Response);
        RegisterResponse<RequestAppServerRegisterMessage, ResponseAppServerRegisterMessage>(MMORequestTypes.RequestAppServerRegister);
        RegisterResponse<RequestAppServerAddressMessage, ResponseAppServerAddressMessage>(MMORequestTypes.RequestAppServerAddress);
        RegisterResponse<RequestSpawnMapMessage, ResponseSpawnMapMessage>(MMORequestTypes.RequestSpawnMap);
        RegisterResponse<EmptyMessage, ResponseUserCountMessage>(MMORequestTypes.RequestUserCount);
    }

    /// <summary>The central server has answered.</summary>
    public event Action<ResponseCode, UITextKeys>? Registered;

    public bool IsRegistered { get; private set; }

    public void OnAppStart()
    {
        isWanted = true;
        Connect();
    }

    public void OnAppStop()
    {
        // Cleared before Stop, so that a try still waiting in ConnectSoon, or a disconnect event
        // that follows, doesn't connect again.
        isWanted = false;
        IsRegistered = false;
        Stop();
    }

    public override void OnClientReceive(ClientEvent happened)
    {
        if (happened.Type == ClientEventType.Connected)
        {
            // The central server knows servers by connection, so a new connection has to register
            // even if an earlier one had.
            Register();
        }
        else if (happened.Type == ClientEventType.Disconnected)
        {
            IsRegistered = false;
            ComeBack();
        }
        base.OnClientReceive(happened);
    }

    public CentralServerPeerInfo DescribeServer() => new()
    {
        peerType = _appServer.PeerType,
        networkAddress = _appServer.AppAddress,
        networkPort = _appServer.AppPort,
        channelId = _appServer.ChannelId,
        refId = _appServer.RefId,
    };

    public static async Task DelayOneSec() => await Wait.UnscaledMilliseconds(1000);

    private void Connect()
    {
        if (!Start(_appServer.ClusterServerAddress, _appServer.ClusterServerPort))
            ComeBack();
    }

    private void Register() => SendRequest<RequestAppServerRegisterMessage, ResponseAppServerRegisterMessage>(
        MMORequestTypes.RequestAppServerRegister,
        new() { peerInfo = DescribeServer() },
        (_, code, response) =>
        {
            // A timeout asks again on the same connection. A disconnect stays silent, since the
            // next connect event registers anyway. Success and refusal both reach Registered, and
            // a refusal isn't repeated here.
            IsRegistered = code == ResponseCode.Success;
            if (code == ResponseCode.Timeout)
                Register(); // nobody would ever find it
            else if (code != ResponseCode.Disconnected) // then it asks again
                Registered?.Invoke(code, response.message);
        });

    private void ComeBack() => ConnectSoon().Forget(ComeBack);

    private async Task ConnectSoon()
    {
        await DelayOneSec();
        // Looked at after the wait, because within that second the app may have stopped or another
        // try may have started the client.
        if (isWanted && !IsRunning)
            Connect();
    }
}
