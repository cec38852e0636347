using System.Diagnostics.CodeAnalysis;

namespace Torvane;

/// <summary>
/// Runs a timed event on the server of its map. Whatever goes wrong ends the event early, and whoever can't go on goes home.
/// </summary>
public abstract partial class EventController<TState, TMap> : Component
    where TState : struct, Enum
    where TMap : BaseMapInfo
{
    /// <summary>What an event goes by while it is closed, and while it's open.</summary>
    public const int notInEventTime = 0;

    public const int inMainEventTime = 1;

    /// <summary>So many rows have the ladders.</summary>
    public const int MaxGuildLadder = 5;

    public const int MaxPlayerLadder = 5;

    private const float Patience = 10;

    // Seconds. The next map may not be ready at once.
    private const double UntilNextTry = 2;

    private readonly List<BasePlayerCharacterEntity> fallen = [];
    private readonly Dictionary<string, double> sentHome = [];
    private float waited;
    private IServerUserHandlers? userHandler;

    protected StateManager<TState>? state;
    protected TMap mapInfo = null!;

    /// <summary>Seconds that a state has lasted, or since it last did what it does again and again.</summary>
    protected float timer;

    protected static BaseGameNetworkManager Manager => BaseGameNetworkManager.Singleton!;

    protected IEnumerable<BasePlayerCharacterEntity> Players => userHandler?.GetPlayerCharacters().OfType<BasePlayerCharacterEntity>() ?? [];

    /// <summary>Ends the event and sends everybody home; the next one comes at its hour.</summary>
    protected abstract TState Over { get; }

    public void Init(IServerUserHandlers? userHandler)
    {
        this.userHandler = userHandler;
        if (Manager.IsServer)
            AddStates(state = new(true, true, true));
        ListenToServer();
    }

    protected abstract void AddStates(StateManager<TState> state);

    /// <summary>For clients; who is both hears himself.</summary>
    protected virtual void ListenToServer() { }

    protected override void OnCreated() => WaitUntilReady().Forget();

    protected override void OnFrame()
    {
        if (state is null)
            return;
        try
        {
            state.Process();
            SendFallenHome();
        }
        catch (Exception error)
        {
            Log.Error(error, $"{GetType().Name} ends early");
            state.Change(Over);
        }
    }

    /// <summary>Called while the map lacks something. It comes a little after the map, or never: then true.</summary>
    protected bool Miss(string what)
    {
        if (waited < Patience && waited + Time.UnscaledDelta >= Patience)
            Log.Error($"{what} not found");
        waited += Time.UnscaledDelta;
        return waited >= Patience;
    }

    /// <summary>Once in so many seconds, if it is asked in every frame.</summary>
    protected bool IsDue(float interval)
    {
        timer += Time.UnscaledDelta;
        if (timer <= interval)
            return false;
        timer -= interval;
        return true;
    }

    protected static void SendSystemAnnounce(string text) => Manager.ServerSendSystemAnnounce(text);

    /// <summary>Back to where the character would get up after it has died elsewhere.</summary>
    protected void Expel(BasePlayerCharacterEntity? player)
    {
        if (player is null || !Manager.CanWarpCharacter(player) || Time.UnscaledNow < sentHome.GetValueOrDefault(player.Id))
            return;
        sentHome[player.Id] = Time.UnscaledNow + UntilNextTry;
        // Nobody arrives dead.
        if (player.CurrentHp <= 0)
        {
            player.CurrentGameplayRule.OnCharacterRespawn(player);
            player.OnRespawn();
        }
        var (map, position) = FindHome(player);
        Manager.WarpCharacter(WarpPortalType.Default, player, map, position, false, Vector3.Zero);
    }

    /// <summary>Once whatever comes with his death has been done.</summary>
    protected void ExpelFallen(BasePlayerCharacterEntity player) => fallen.Add(player);

    public void ExpelPlayer(long connectionId)
    {
        if (userHandler?.TryGetPlayerCharacter(connectionId, out var character) == true)
            Expel(character as BasePlayerCharacterEntity);
    }

    public void ExpelPlayers()
    {
        foreach (var player in Players)
            Expel(player);
    }

    protected bool TryGetPlayer(string characterId, [NotNullWhen(true)] out BasePlayerCharacterEntity? player)
    {
        player = null;
        if (userHandler?.TryGetPlayerCharacterById(characterId, out var character) == true)
            player = character as BasePlayerCharacterEntity;
        return player.Exists();
    }

    protected static void Give(BasePlayerCharacterEntity player, ItemAmount reward, bool isTwice = false)
    {
        for (var i = isTwice ? 2 : 1; i > 0 && reward is { item: { } item, amount: > 0 }; i--)
            player.IncreaseItems(CharacterItem.Create(item, 1, reward.amount));
        player.FillEmptySlots();
    }

    private async Task WaitUntilReady()
    {
        await Wait.Until(() => IsDestroyed || BaseGameNetworkManager.Singleton.Exists());
        if (IsDestroyed || BaseGameNetworkManager.CurrentMapInfo is not TMap map)
            return;
        mapInfo = map;
        Init(GameInstance.ServerUserHandlers);
    }

    // Who has never rested anywhere begins again where his class does.
    private static (string Map, Vector3 Position) FindHome(BasePlayerCharacterEntity player)
    {
        if (player.RespawnMapName is { Length: > 0 } name && GameInstance.MapInfos.GetValueOrDefault(name) is { SaveCurrentMapPosition: true } map)
            return (map.Id, player.RespawnPosition);
        var start = (player.GetDatabase() as PlayerCharacter)?.StartMap ?? GameInstance.MapInfos.Values.First(map => map.SaveCurrentMapPosition);
        return (start.Id, start.StartPosition);
    }

    private void SendFallenHome()
    {
        foreach (var player in fallen)
            Expel(player);
        fallen.Clear();
    }
}
