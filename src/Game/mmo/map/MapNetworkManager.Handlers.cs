namespace Torvane.MMO;

public partial class MapNetworkManager
{
    // Somebody else's answer, already on the object, stays.
    private void CreateHandlers()
    {
        ServerMailHandlers = Get<IServerMailHandlers>() ?? Add<MMOServerMailHandlers>();
        ServerUserHandlers = Get<IServerUserHandlers>() ?? Add<MMOServerUserHandlers>();
        ServerBuildingHandlers = Get<IServerBuildingHandlers>() ?? Add<DefaultServerBuildingHandlers>();
        ServerCharacterHandlers = Get<IServerCharacterHandlers>() ?? Add<DefaultServerCharacterHandlers>();
        ServerGameMessageHandlers = Get<IServerGameMessageHandlers>() ?? Add<DefaultServerGameMessageHandlers>();
        ServerStorageHandlers = Get<IServerStorageHandlers>() ?? Add<MMOServerStorageHandlers>();
        ServerPartyHandlers = Get<IServerPartyHandlers>() ?? Add<DefaultServerPartyHandlers>();
        ServerGuildHandlers = Get<IServerGuildHandlers>() ?? Add<MMOServerGuildHandlers>();
        ServerChatHandlers = Get<IServerChatHandlers>() ?? Add<DefaultServerChatHandlers>();
        ServerCashShopMessageHandlers = Get<IServerCashShopMessageHandlers>() ?? Add<MMOServerCashShopMessageHandlers>();
        ServerMailMessageHandlers = Get<IServerMailMessageHandlers>() ?? Add<MMOServerMailMessageHandlers>();
        ServerStorageMessageHandlers = Get<IServerStorageMessageHandlers>() ?? Add<MMOServerStorageMessageHandlers>();
        ServerCharacterMessageHandlers = Get<IServerCharacterMessageHandlers>() ?? Add<DefaultServerCharacterMessageHandlers>();
        ServerInventoryMessageHandlers = Get<IServerInventoryMessageHandlers>() ?? Add<DefaultServerInventoryMessageHandlers>();
        ServerPartyMessageHandlers = Get<IServerPartyMessageHandlers>() ?? Add<MMOServerPartyMessageHandlers>();
        ServerGuildMessageHandlers = Get<IServerGuildMessageHandlers>() ?? Add<MMOServerGuildMessageHandlers>();
        ServerGachaMessageHandlers = Get<IServerGachaMessageHandlers>() ?? Add<MMOServerGachaMessageHandlers>();
        ServerFriendMessageHandlers = Get<IServerFriendMessageHandlers>() ?? Add<MMOServerFriendMessageHandlers>();
        ServerBankMessageHandlers = Get<IServerBankMessageHandlers>() ?? Add<MMOServerBankMessageHandlers>();
        ServerDailyRewardMessageHandlers = Get<IServerDailyRewardMessageHandlers>() ?? Add<MMOServerDailyRewardMessageHandlers>();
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
        ClientDailyRewardHandlers = Get<IClientDailyRewardHandlers>() ?? Add<DefaultClientDailyRewardHandlers>();
        ClientOnlineCharacterHandlers = Get<IClientOnlineCharacterHandlers>() ?? Add<DefaultClientOnlineCharacterHandlers>();
        ClientChatHandlers = Get<IClientChatHandlers>() ?? Add<DefaultClientChatHandlers>();
        ClientGameMessageHandlers = Get<IClientGameMessageHandlers>() ?? Add<DefaultClientGameMessageHandlers>();
    }
}
