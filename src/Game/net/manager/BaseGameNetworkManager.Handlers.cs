using Engine.Net;

namespace Torvane;

// Who answers what. The derived manager supplies them; what is missing is left out.
public abstract partial class BaseGameNetworkManager
{
    // What a server knows of the world and its people
    public IServerMailHandlers? ServerMailHandlers { get; protected set; }
    public IServerUserHandlers? ServerUserHandlers { get; protected set; }
    public IServerBuildingHandlers? ServerBuildingHandlers { get; protected set; }
    public IServerCharacterHandlers? ServerCharacterHandlers { get; protected set; }
    public IServerGameMessageHandlers? ServerGameMessageHandlers { get; protected set; }
    public IServerStorageHandlers? ServerStorageHandlers { get; protected set; }
    public IServerPartyHandlers? ServerPartyHandlers { get; protected set; }
    public IServerGuildHandlers? ServerGuildHandlers { get; protected set; }
    public IServerChatHandlers? ServerChatHandlers { get; protected set; }

    // Answer requests
    public IServerCashShopMessageHandlers? ServerCashShopMessageHandlers { get; protected set; }
    public IServerMailMessageHandlers? ServerMailMessageHandlers { get; protected set; }
    public IServerStorageMessageHandlers? ServerStorageMessageHandlers { get; protected set; }
    public IServerCharacterMessageHandlers? ServerCharacterMessageHandlers { get; protected set; }
    public IServerInventoryMessageHandlers? ServerInventoryMessageHandlers { get; protected set; }
    public IServerPartyMessageHandlers? ServerPartyMessageHandlers { get; protected set; }
    public IServerGuildMessageHandlers? ServerGuildMessageHandlers { get; protected set; }
    public IServerGachaMessageHandlers? ServerGachaMessageHandlers { get; protected set; }
    public IServerFriendMessageHandlers? ServerFriendMessageHandlers { get; protected set; }
    public IServerBankMessageHandlers? ServerBankMessageHandlers { get; protected set; }
    public IServerOnlineCharacterMessageHandlers? ServerOnlineCharacterMessageHandlers { get; protected set; }
    public IServerDailyRewardMessageHandlers? ServerDailyRewardMessageHandlers { get; protected set; }

    // Send requests and take messages
    public IClientCashShopHandlers? ClientCashShopHandlers { get; protected set; }
    public IClientMailHandlers? ClientMailHandlers { get; protected set; }
    public IClientStorageHandlers? ClientStorageHandlers { get; protected set; }
    public IClientCharacterHandlers? ClientCharacterHandlers { get; protected set; }
    public IClientInventoryHandlers? ClientInventoryHandlers { get; protected set; }
    public IClientPartyHandlers? ClientPartyHandlers { get; protected set; }
    public IClientGuildHandlers? ClientGuildHandlers { get; protected set; }
    public IClientGachaHandlers? ClientGachaHandlers { get; protected set; }
    public IClientFriendHandlers? ClientFriendHandlers { get; protected set; }
    public IClientBankHandlers? ClientBankHandlers { get; protected set; }
    public IClientOnlineCharacterHandlers? ClientOnlineCharacterHandlers { get; protected set; }
    public IClientChatHandlers? ClientChatHandlers { get; protected set; }
    public IClientGameMessageHandlers? ClientGameMessageHandlers { get; protected set; }
    public IClientDailyRewardHandlers? ClientDailyRewardHandlers { get; protected set; }

    private void PublishServerHandlers()
    {
        GameInstance.ServerMailHandlers = ServerMailHandlers;
        GameInstance.ServerUserHandlers = ServerUserHandlers;
        GameInstance.ServerBuildingHandlers = ServerBuildingHandlers;
        GameInstance.ServerCharacterHandlers = ServerCharacterHandlers;
        GameInstance.ServerGameMessageHandlers = ServerGameMessageHandlers;
        GameInstance.ServerStorageHandlers = ServerStorageHandlers;
        GameInstance.ServerPartyHandlers = ServerPartyHandlers;
        GameInstance.ServerGuildHandlers = ServerGuildHandlers;
        GameInstance.ServerChatHandlers = ServerChatHandlers;
    }

    private void PublishClientHandlers()
    {
        GameInstance.ClientCashShopHandlers = ClientCashShopHandlers;
        GameInstance.ClientMailHandlers = ClientMailHandlers;
        GameInstance.ClientStorageHandlers = ClientStorageHandlers;
        GameInstance.ClientCharacterHandlers = ClientCharacterHandlers;
        GameInstance.ClientInventoryHandlers = ClientInventoryHandlers;
        GameInstance.ClientPartyHandlers = ClientPartyHandlers;
        GameInstance.ClientGuildHandlers = ClientGuildHandlers;
        GameInstance.ClientGachaHandlers = ClientGachaHandlers;
        GameInstance.ClientFriendHandlers = ClientFriendHandlers;
        GameInstance.ClientBankHandlers = ClientBankHandlers;
        GameInstance.ClientOnlineCharacterHandlers = ClientOnlineCharacterHandlers;
        GameInstance.ClientChatHandlers = ClientChatHandlers;
    }

    [DevExtMethods("OnStartClient")]
    protected void DevExt_OnStartClient(NetworkClient client) => GameInstance.ClientDailyRewardHandlers = ClientDailyRewardHandlers;
}
