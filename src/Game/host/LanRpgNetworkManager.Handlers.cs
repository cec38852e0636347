/*
 * Chooses the class behind each handler the manager offers, for the host's side and the client's.
 * CreateHandlers fills the properties in one go, and it has to run before any character arrives,
 * because the arrival code uses the user, storage, party and guild handlers without asking whether
 * they are there.
 */
namespace Torvane;

// Who answers what on a host. Requests without a handler are answered as unknown.
public partial class LanRpgNetworkManager
{
    /// <summary>
    /// Made once with the manager, and kept for as long as it lives.
    /// </summary>
    public override IDatabaseClient DatabaseClient { get; } = new LocalDatabaseClient();

    private void CreateHandlers()
    {
        ServerUserHandlers = GetOrAdd<DefaultServerUserHandlers>();
        ServerBuildingHandlers = GetOrAdd<DefaultServerBuildingHandlers>();
        ServerCharacterHandlers = GetOrAdd<DefaultServerCharacterHandlers>();
        ServerGameMessageHandlers = GetOrAdd<DefaultServerGameMessageHandlers>();
        // Arrival puts a player's storage items in here before the character is spawned.
        ServerStorageHandlers = GetOrAdd<LanRpgServerStorageHandlers>();
        ServerChatHandlers = GetOrAdd<DefaultServerChatHandlers>();
        // Parties and guilds are looked up in these two when a character enters, to set its group
        // ids.
        ServerPartyHandlers = GetOrAdd<DefaultServerPartyHandlers>();
        ServerGuildHandlers = GetOrAdd<DefaultServerGuildHandlers>();
        // From here on come the handlers of requests. Those with LanRpg in their name take the
        // place of a default one for this kind of host.
        ServerStorageMessageHandlers = GetOrAdd<LanRpgServerStorageMessageHandlers>();
        ServerCharacterMessageHandlers = GetOrAdd<DefaultServerCharacterMessageHandlers>();
        ServerInventoryMessageHandlers = GetOrAdd<DefaultServerInventoryMessageHandlers>();
        ServerOnlineCharacterMessageHandlers = GetOrAdd<DefaultServerOnlineCharacterMessageHandlers>();
        ServerPartyMessageHandlers = GetOrAdd<LanRpgServerPartyMessageHandlers>();
        ServerGuildMessageHandlers = GetOrAdd<LanRpgServerGuildMessageHandlers>();
        ServerBankMessageHandlers = GetOrAdd<LanRpgServerBankMessageHandlers>();
        ServerCashShopMessageHandlers = GetOrAdd<LanRpgServerCashShopMessageHandlers>();
        ServerGachaMessageHandlers = GetOrAdd<LanRpgServerGachaMessageHandlers>();
        ServerDailyRewardMessageHandlers = GetOrAdd<MMOServerDailyRewardMessageHandlers>();
        // The client's side uses default classes throughout. Mail and friends get a handler here
        // without one on the server's side above.
        ClientDailyRewardHandlers = GetOrAdd<DefaultClientDailyRewardHandlers>();
        ClientCashShopHandlers = GetOrAdd<DefaultClientCashShopHandlers>();
        ClientMailHandlers = GetOrAdd<DefaultClientMailHandlers>();
        ClientStorageHandlers = GetOrAdd<DefaultClientStorageHandlers>();
        ClientCharacterHandlers = GetOrAdd<DefaultClientCharacterHandlers>();
        ClientInventoryHandlers = GetOrAdd<DefaultClientInventoryHandlers>();
        ClientPartyHandlers = GetOrAdd<DefaultClientPartyHandlers>();
        ClientGuildHandlers = GetOrAdd<DefaultClientGuildHandlers>();
        ClientGachaHandlers = GetOrAdd<DefaultClientGachaHandlers>();
        ClientFriendHandlers = GetOrAdd<DefaultClientFriendHandlers>();
        ClientBankHandlers = GetOrAdd<DefaultClientBankHandlers>();
        ClientOnlineCharacterHandlers = GetOrAdd<DefaultClientOnlineCharacterHandlers>();
        ClientChatHandlers = GetOrAdd<DefaultClientChatHandlers>();
        ClientGameMessageHandlers = GetOrAdd<DefaultClientGameMessageHandlers>();
    }
}
