namespace Torvane.MMO;

public partial class MapNetworkManager
{
    // Somebody else's answer, already on the object, stays.
    private void CreateHandlers()
    {
        ServerUserHandlers = Get<IServerUserHandlers>() ?? Add<DefaultServerUserHandlers>();
        ServerBuildingHandlers = Get<IServerBuildingHandlers>() ?? Add<DefaultServerBuildingHandlers>();
        ServerCharacterHandlers = Get<IServerCharacterHandlers>() ?? Add<DefaultServerCharacterHandlers>();
        ServerGameMessageHandlers = Get<IServerGameMessageHandlers>() ?? Add<DefaultServerGameMessageHandlers>();
        ServerPartyHandlers = Get<IServerPartyHandlers>() ?? Add<DefaultServerPartyHandlers>();
        ServerGuildHandlers = Get<IServerGuildHandlers>() ?? Add<DefaultServerGuildHandlers>();
        ServerChatHandlers = Get<IServerChatHandlers>() ?? Add<DefaultServerChatHandlers>();
        ServerCharacterMessageHandlers = Get<IServerCharacterMessageHandlers>() ?? Add<DefaultServerCharacterMessageHandlers>();
        ServerInventoryMessageHandlers = Get<IServerInventoryMessageHandlers>() ?? Add<DefaultServerInventoryMessageHandlers>();
        ServerOnlineCharacterMessageHandlers = Get<IServerOnlineCharacterMessageHandlers>() ?? Add<DefaultServerOnlineCharacterMessageHandlers>();
        ClientCashShopHandlers = Get<IClientCashShopHandlers>() ?? Add<DefaultClientCashShopHandlers>();
        ClientMailHandlers = Get<IClientMailHandlers>() ?? Add<DefaultClientMailHandlers>();
        ClientStorageHandlers = Get<IClientStorageHandlers>() ?? Add<DefaultClientStorageHandlers>();
        ClientCharacterHandlers = Get<IClientCharacterHandlers>() ?? Add<DefaultClientCharacterHandlers>();
        ClientInventoryHandlers = Get<IClientInventoryHandlers>() ?? Add<DefaultClientInventoryHandlers>();
        ClientPartyHandlers = Get<IClientPartyHandlers>() ?? Add<DefaultClientPartyHandlers>();
        ClientGuildHandlers = Get<IClientGuildHandlers>() ?? Add<DefaultClientGuildHandlers>();
        ClientGachaHandlers = Get<IClientGachaHandlers>() ?? Add<DefaultClientGachaHandlers>();
        ClientFriendHandlers = Get<IClientFriendHandlers>() ?? Add<DefaultClientFriendHandlers>();
        ClientBankHandlers = Get<IClientBankHandlers>() ?? Add<DefaultClientBankHandlers>();
        ClientOnlineCharacterHandlers = Get<IClientOnlineCharacterHandlers>() ?? Add<DefaultClientOnlineCharacterHandlers>();
        ClientChatHandlers = Get<IClientChatHandlers>() ?? Add<DefaultClientChatHandlers>();
        ClientGameMessageHandlers = Get<IClientGameMessageHandlers>() ?? Add<DefaultClientGameMessageHandlers>();
    }
}
