using System.Net.Sockets;
using Engine.Net;

namespace Torvane;

// Starting and stopping, and who comes and goes.
public abstract partial class BaseGameNetworkManager
{
    protected override Edition Edition => GameEdition.Own;

    protected override byte[] ExplainRefusal(Edition theirs) => GameEdition.Explain(theirs);

    public override bool StartServer()
    {
        InitEntityTemplates();
        return base.StartServer();
    }

    public override bool StartClient(string address, int port)
    {
        if (!IsServer)
            InitEntityTemplates();
        return base.StartClient(address, port);
    }

    public override void OnStartServer()
    {
        this.InvokeInstanceDevExtMethods("OnStartServer");
        foreach (var component in ManagerComponents)
            component.OnStartServer(this);
        PublishServerHandlers();
        GameInstance.Singleton.DayNightTimeUpdater.InitTimeOfDay(this);
        base.OnStartServer();
    }

    public override void OnStopServer()
    {
        this.InvokeInstanceDevExtMethods("OnStopServer");
        foreach (var component in ManagerComponents)
            component.OnStopServer(this);
        ResetSpawning();
        Clean();
        base.OnStopServer();
    }

    public override void OnStartClient(NetworkClient client)
    {
        this.InvokeInstanceDevExtMethods("OnStartClient", client);
        foreach (var component in ManagerComponents)
            component.OnStartClient(this, client);
        PublishClientHandlers();
        base.OnStartClient(client);
    }

    public override void OnStopClient()
    {
        this.InvokeInstanceDevExtMethods("OnStopClient");
        foreach (var component in ManagerComponents)
            component.OnStopClient(this);
        ClientGenericActions.ClientStopped();
        if (!IsServer)
            Clean();
        base.OnStopClient();
    }

    public override void OnPeerConnected(long connectionId)
    {
        base.OnPeerConnected(connectionId);
        if (CurrentMapInfo is RaidDungeonMapInfo)
            RaidDungeonController.Instance?.AddPlayer(connectionId);
        else if (CurrentMapInfo is CastleWarsMapInfo)
            CastleWarsController.Instance?.AddPlayer(connectionId);
        SendMapInfo(connectionId);
        SendTimeOfDay(connectionId);
    }

    public override void OnClientConnected()
    {
        ClientGenericActions.ClientConnected();
        base.OnClientConnected();
    }

    /// <summary>Data that a server sent along is the reason for which it threw the client out.</summary>
    public override void OnClientDisconnected(DisconnectReason reason, SocketError socketError, byte[] data)
    {
        var message = data.Length > 0 ? (UITextKeys)new NetReader(data).ReadPackedUShort() : UITextKeys.NONE;
        ClientGenericActions.ClientDisconnected(reason, socketError, message);
    }

    public override void OnClientConnectionRefused()
    {
        base.OnClientConnectionRefused();
        ClientGenericActions.ClientConnectionRefused();
    }

    protected override void HandleClientReadyResponse(ResponseContext context, ResponseCode responseCode, EmptyMessage response)
    {
        base.HandleClientReadyResponse(context, responseCode, response);
        if (responseCode != ResponseCode.Success)
            OnClientConnectionRefused();
    }

    /// <summary>Forgets everything that belongs to this run of the server or client.</summary>
    public virtual void Clean()
    {
        ServerUserHandlers?.ClearUsersAndPlayerCharacters();
        ServerBuildingHandlers?.ClearBuildings();
        ServerCharacterHandlers?.ClearOnlineCharacters();
        ServerStorageHandlers?.ClearStorage();
        ServerPartyHandlers?.ClearParty();
        ServerGuildHandlers?.ClearGuild();
        ClientCharacterHandlers?.ClearSubscribedPlayerCharacters();
        ClientOnlineCharacterHandlers?.ClearOnlineCharacters();
        (GameInstance.JoinedParty, GameInstance.JoinedGuild) = (null, null); // the next character may have none
        HitRegistrationManager.ClearData();
        CurrentMapInfo = null;
        ClearGameEntities();
        this.InvokeInstanceDevExtMethods("Clean");
        foreach (var component in ManagerComponents)
            component.Clean(this);
    }
}
