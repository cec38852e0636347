using System.Net.Sockets;
using Engine.Net;

namespace Torvane.MMO;

/// <summary>
/// The connection between players and the central server: who they are, who they play, and where. The same class is both ends
/// of it.
/// </summary>
public partial class CentralNetworkManager : NetworkManager
{
    public const int UsualPort = 6000;

    public event Action? onClientConnected;
    public event Action<DisconnectReason, SocketError, UITextKeys>? onClientDisconnected;
    public event Action? onClientStopped;

    private byte[] reasonOfDisconnection = [];

    public CentralNetworkManager() => (networkPort, maxConnections) = (UsualPort, int.MaxValue);

    protected override Edition Edition => GameEdition.Own;

    protected override byte[] ExplainRefusal(Edition theirs) => GameEdition.Explain(theirs);

    /// <summary>Before the server starts.</summary>
    public virtual void Initialize()
    {
        if (defaultChannelMaxConnections < 1)
            defaultChannelMaxConnections = 500;
    }

    public virtual void Clean() => this.InvokeInstanceDevExtMethods("Clean");

    protected override void RegisterMessages()
    {
        base.RegisterMessages();
        Client.EnableRequestResponse(MMOMessageTypes.Request, MMOMessageTypes.Response);
        Server.EnableRequestResponse(MMOMessageTypes.Request, MMOMessageTypes.Response);
        Register<RequestUserLoginMessage, ResponseUserLoginMessage>(MMORequestTypes.RequestUserLogin, HandleRequestUserLogin);
        Register<RequestUserRegisterMessage, ResponseUserRegisterMessage>(MMORequestTypes.RequestUserRegister, HandleRequestUserRegister);
        Register<EmptyMessage, EmptyMessage>(MMORequestTypes.RequestUserLogout, HandleRequestUserLogout);
        Register<EmptyMessage, ResponseCharactersMessage>(MMORequestTypes.RequestCharacters, HandleRequestCharacters);
        Register<RequestCreateCharacterMessage, ResponseCreateCharacterMessage>(MMORequestTypes.RequestCreateCharacter, HandleRequestCreateCharacter);
        Register<RequestSelectCharacterMessage, ResponseSelectCharacterMessage>(MMORequestTypes.RequestSelectCharacter, HandleRequestSelectCharacter);
        Register<RequestValidateAccessTokenMessage, ResponseValidateAccessTokenMessage>(
            MMORequestTypes.RequestValidateAccessToken, HandleRequestValidateAccessToken);
        Register<EmptyMessage, ResponseChannelsMessage>(MMORequestTypes.RequestChannels, HandleRequestChannels);
        Client.RegisterMessage(MMOMessageTypes.Disconnect, HandleServerDisconnect);
        this.InvokeInstanceDevExtMethods("RegisterClientMessages");
        this.InvokeInstanceDevExtMethods("RegisterServerMessages");
        this.InvokeInstanceDevExtMethods("RegisterMessages");
    }

    public override void OnStartClient(NetworkClient client)
    {
        reasonOfDisconnection = [];
        this.InvokeInstanceDevExtMethods("OnStartClient", client);
        base.OnStartClient(client);
    }

    public override void OnClientConnected()
    {
        base.OnClientConnected();
        onClientConnected?.Invoke();
    }

    public override void OnClientDisconnected(DisconnectReason reason, SocketError socketError, byte[] data)
    {
        // Whoever isn't let in at all reads why in the refusal.
        var why = data.Length > 0 ? data : reasonOfDisconnection;
        var message = why.Length > 0 ? (UITextKeys)new NetReader(why).ReadPackedUShort() : UITextKeys.NONE;
        onClientDisconnected?.Invoke(reason, socketError, message);
    }

    public override void StopClient()
    {
        if (!IsClient)
            return;
        base.StopClient();
        onClientStopped?.Invoke();
    }

    public override void OnStopClient()
    {
        if (!IsServer)
            Clean();
        base.OnStopClient();
    }

    protected void HandleServerDisconnect(MessageContext context) => reasonOfDisconnection = context.Reader.ReadByteBlock();

    private void Register<TRequest, TResponse>(ushort type, RequestHandler<TRequest, TResponse> handler)
        where TRequest : INetRecord, new()
        where TResponse : INetRecord, new()
    {
        Client.RegisterResponse<TRequest, TResponse>(type);
        Server.RegisterRequest(type, handler);
    }
}
