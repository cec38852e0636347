using System.Net.Sockets;
using Engine.Net;
using Engine.Storage;
using Newtonsoft.Json;

namespace Torvane;

/// <summary>
/// The game without a cluster: alone, as a host for the local network, or as a guest of one. Every player's device keeps
/// its own character and sends it along when it joins.
/// </summary>
public partial class LanRpgNetworkManager : BaseGameNetworkManager
{
    /// <summary>Seconds between saves.</summary>
    [Authored] public float autoSaveDuration = 2;
    [Authored] public EnableGmCommandType enableGmCommands = EnableGmCommandType.Everyone;

    public GameStartType startType = GameStartType.Client;

    /// <summary>The character of this device, as it was saved last.</summary>
    public PlayerCharacterData? selectedCharacter;
    public List<CharacterBuff> selectedCharacterSummonBuffs = [];
    public List<CharacterItem> selectedCharacterStorageItems = [];

    private double _lastSaveTime;
    private int _announcedLevel;

    /// <summary>Nobody could ever read what the player writes.</summary>
    public static bool IsForOne => Singleton is LanRpgNetworkManager { startType: GameStartType.SinglePlayer };

    /// <summary>Announces hosts, and finds them for the start menu.</summary>
    public LanDiscovery CacheDiscovery { get; private set; } = null!;

    private static BaseGameSaveSystem SaveSystem => GameInstance.Singleton.SaveSystem;

    protected override void OnCreated()
    {
        CreateHandlers();
        CacheDiscovery = GetOrAdd<LanDiscovery>();
        GetOrAdd<InterestManager>();
        base.OnCreated();
    }

    protected override void OnFrame()
    {
        SetOut();
        base.OnFrame();
        if (Time.UnscaledNow - _lastSaveTime <= autoSaveDuration)
            return;
        Save(null, true, true);
        // Somebody may have left a game while the disk was full, and makes room now.
        if (!IsNetworkActive)
            NoteOutcome(SaveFile.WriteOwed()).Forget();
        _lastSaveTime = Time.UnscaledNow;
        if (_announcedLevel > 0 && selectedCharacter?.Level != _announcedLevel)
            Describe();
    }

    /// <summary>The character, the role and, for guests, the address are set before. False if it can't begin.</summary>
    public virtual bool StartGame()
    {
        if (selectedCharacter is null)
        {
            Log.Error($"{Name}: a game can't start without a character");
            return false;
        }
        if (TakeCharacter(selectedCharacter) && Begin())
            return true;
        LetGoOfCharacter();
        return false;
    }

    private bool Begin()
    {
        var settings = GameInstance.Singleton.NetworkSetting;
        networkPort = settings.networkPort;
        CacheDiscovery.StopClient();
        switch (startType)
        {
            case GameStartType.Client:
                if (!StartClient())
                    return false;
                CacheDiscovery.WaitFor(Client);
                return true;
            case GameStartType.SinglePlayer:
                ChooseMap();
                return StartHost(true);
            case GameStartType.Host:
                ChooseMap();
                maxConnections = settings.maxConnections;
                if (!StartHost())
                    return false;
                Announce();
                TellWhereFriendsJoin().Forget();
                return true;
            default:
                return false;
        }
    }

    public override void OnStopHost()
    {
        // The characters are saved after this.
        foreach (var guild in ServerGuildHandlers!.GetGuilds())
            LanRpgServerGuildMessageHandlers.HandOver(guild);
        CacheDiscovery.StopClient();
        CacheDiscovery.StopServer();
        _announcedLevel = 0;
        base.OnStopHost();
    }

    public override void OnStartServer()
    {
        base.OnStartServer();
        SaveSystem.OnServerStart();
    }

    public override void OnClientConnected()
    {
        base.OnClientConnected();
        _arrival = Arrive();
        CacheDiscovery.StopClient();
        ClientStorageActions.onNotifyStorageItemsUpdated -= NotifyStorageItemsUpdated;
        ClientStorageActions.onNotifyStorageItemsUpdated += NotifyStorageItemsUpdated;
        GameInstance.onSetPlayingCharacter -= FollowPlayingCharacter;
        GameInstance.onSetPlayingCharacter += FollowPlayingCharacter;
    }

    public override void OnStopClient()
    {
        Save(null, true, true);
        base.OnStopClient();
        CacheDiscovery.StopClient();
        ClientStorageActions.onNotifyStorageItemsUpdated -= NotifyStorageItemsUpdated;
        GameInstance.onSetPlayingCharacter -= FollowPlayingCharacter;
        LetGoOfCharacter();
    }

    public override void OnPeerDisconnected(long connectionId, DisconnectReason reason, SocketError socketError)
    {
        var gone = ServerUserHandlers!.TryGetPlayerCharacter(connectionId, out var character) ? character.Id : null;
        if (gone is not null)
            TellOthers(connectionId, reason == DisconnectReason.RemoteConnectionClose ? HostNews.HasLeft : HostNews.IsLost, character!.CharacterName);
        _pendingSpawnPlayerCharacters.Remove(connectionId);
        _serverValues.Remove(connectionId);
        base.OnPeerDisconnected(connectionId, reason, socketError);
        UnregisterPlayerCharacter(connectionId);
        if (gone is not null)
            ServerCharacterHandlers!.MarkGone(gone);
    }

    public override bool IsInstanceMap() => false;

    /// <summary>Whose game ends with this one.</summary>
    public IEnumerable<string> FindGuests() =>
        IsServer ? ServerUserHandlers!.GetPlayerCharacters().Where(player => player.Id != selectedCharacter?.Id).Select(player => player.CharacterName) : [];

    /// <summary>Friends find the host while he watches a film before his game, and wait for him.</summary>
    public void AnnounceAhead(PlayerCharacterData host)
    {
        selectedCharacter = host;
        Announce(isOnTheWay: true);
    }

    /// <summary>He has turned back.</summary>
    public void CallOff()
    {
        if (!CacheDiscovery.IsOnTheWay)
            return;
        CacheDiscovery.StopServer();
        _announcedLevel = 0;
    }

    // Without it friends can still join by address.
    private void Announce(bool isOnTheWay = false)
    {
        Describe();
        if (!CacheDiscovery.StartServer(isOnTheWay))
            Log.Warning($"{Name}: this host can't be found on the local network");
    }

    private void Describe()
    {
        _announcedLevel = selectedCharacter!.Level;
        CacheDiscovery.data = JsonConvert.SerializeObject(new DiscoveryData(selectedCharacter.Id, selectedCharacter.CharacterName, _announcedLevel));
    }

    // A map that has gone since the character was saved must not keep it out of the game.
    private void ChooseMap()
    {
        SetMapInfo(selectedCharacter?.CurrentMapName ?? "");
        if (!CurrentMapInfo.Exists())
            SetMapInfo(GameInstance.MapInfos.Values.FirstOrDefault(map => map.IsSceneSet()));
        Assets.onlineScene = CurrentMapInfo?.SceneName ?? "";
    }

    private void NotifyStorageItemsUpdated(List<CharacterItem> storageItems)
    {
        if (GameInstance.OpenedStorageType == StorageType.Player && GameInstance.OpenedStorageOwnerId == selectedCharacter?.Id)
            selectedCharacterStorageItems = storageItems;
    }
}
