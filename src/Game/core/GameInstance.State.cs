/*
 * Keeps the client's session in static members: who is signed in, which character is played, and
 * the party, guild and storage in view. It also holds the handlers that client and server install,
 * through which other code reaches them without knowing the implementation. Setting UserId or
 * PlayingCharacter raises an event, but only on a real change, and subscribers use it to follow.
 */
namespace Torvane;

// The state of the running client, and what server and client install for everybody.
public partial class GameInstance
{
    private static IPlayerCharacterData? playingCharacter;

    /// <summary>
    /// Declared as never null, yet it is null until somebody sets it, so code that runs earlier
    /// must not use it.
    /// </summary>
    public static GameInstance Singleton { get; set; } = null!;

    // The network manager sets these when a client starts.
    public static IClientDailyRewardHandlers? ClientDailyRewardHandlers { get; set; }
    /// <summary>
    /// The handlers are null until they have been installed, so code that may run before that has
    /// to check.
    /// </summary>
    public static IClientCashShopHandlers? ClientCashShopHandlers { get; set; }
    public static IClientMailHandlers? ClientMailHandlers { get; set; }
    public static IClientCharacterHandlers? ClientCharacterHandlers { get; set; }
    public static IClientInventoryHandlers? ClientInventoryHandlers { get; set; }
    public static IClientStorageHandlers? ClientStorageHandlers { get; set; }
    public static IClientPartyHandlers? ClientPartyHandlers { get; set; }
    public static IClientGuildHandlers? ClientGuildHandlers { get; set; }
    public static IClientGachaHandlers? ClientGachaHandlers { get; set; }
    public static IClientFriendHandlers? ClientFriendHandlers { get; set; }
    public static IClientBankHandlers? ClientBankHandlers { get; set; }
    public static IClientOnlineCharacterHandlers? ClientOnlineCharacterHandlers { get; set; }
    public static IClientChatHandlers? ClientChatHandlers { get; set; }

    // And these when a server starts.
    public static IServerMailHandlers? ServerMailHandlers { get; set; }
    public static IServerUserHandlers? ServerUserHandlers { get; set; }
    public static IServerBuildingHandlers? ServerBuildingHandlers { get; set; }
    public static IServerGameMessageHandlers? ServerGameMessageHandlers { get; set; }
    public static IServerCharacterHandlers? ServerCharacterHandlers { get; set; }
    public static IServerStorageHandlers? ServerStorageHandlers { get; set; }
    public static IServerPartyHandlers? ServerPartyHandlers { get; set; }
    public static IServerGuildHandlers? ServerGuildHandlers { get; set; }
    public static IServerChatHandlers? ServerChatHandlers { get; set; }

    // Whichever screen is shown.
    public static IItemUIVisibilityManager? ItemUIVisibilityManager { get; set; }
    public static IItemsContainerUIVisibilityManager? ItemsContainerUIVisibilityManager { get; set; }
    public static ICustomSummonManager? CustomSummonManager { get; set; }

    public static string? UserId
    {
        get;
        set
        {
            // Strings are compared by content, so signing in again with the same id raises
            // nothing.
            if (field == value)
                return;
            // Stored before the event, so that subscribers who read UserId see the new one.
            field = value;
            onUserChanged?.Invoke();
        }
    }

    public static string? UserToken { get; set; }
    public static string? SelectedCharacterId { get; set; }

    public static PartyData? JoinedParty { get; set; }
    public static GuildData? JoinedGuild { get; set; }
    public static StorageType OpenedStorageType { get; set; }
    public static string? OpenedStorageOwnerId { get; set; }

    public static VipData[]? VipDatas { get; set; }

    /// <summary>Where the program wants to be; its states follow.</summary>
    public static AppState CurrentState = AppState.InitialGame;

    public static string? CurrentSceneName;
    public static bool IsOnline;

    /// <summary>Somebody has signed in or out. What belonged to the one before must go.</summary>
    public static event Action? onUserChanged;

    /// <summary>
    /// The event is static and holds on to its subscribers, so short-lived objects must
    /// unsubscribe.
    /// </summary>
    public static event Action<IPlayerCharacterData?>? onSetPlayingCharacter;

    public static IPlayerCharacterData? PlayingCharacter
    {
        get => playingCharacter;
        set
        {
            // Compared by reference: another object for the same character counts as a change and
            // raises the event, even if its contents are equal.
            if (ReferenceEquals(playingCharacter, value))
                return;
            playingCharacter = value;
            // Setting null after a character also raises this, so subscribers must cope with null.
            onSetPlayingCharacter?.Invoke(value);
        }
    }

    /// <summary>
    /// Null without a character, and also while PlayingCharacter is plain data and not an entity.
    /// </summary>
    public static BasePlayerCharacterEntity? PlayingCharacterEntity => PlayingCharacter as BasePlayerCharacterEntity;
}
