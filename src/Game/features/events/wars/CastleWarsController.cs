/*
 * Runs the castle war as a chain of states. Start waits for the crystal, Idle sends players away
 * until the clock says that a war is on, and WarStart prepares the monsters and goes straight on
 * to WarIdle, where players are registered and points counted. WinnerAnnounce pays out and waits,
 * and WarEnd empties the map until the hour is over and Idle clears everything. Scores live in
 * playerDict and guildScoreDict, which the other methods of this class fill and rank.
 */
namespace Torvane;

/// <summary>
/// The war for the castle. The server counts for guilds and players; a client only hears how it stands.
/// </summary>
public partial class CastleWarsController : EventController<CastleWarsState, CastleWarsMapInfo>
{
    /// <summary>The war for those who aren't above level 120.</summary>
    public const int inEventTime = 2;

    /// <summary>
    /// Seconds between two looks at the ladders.
    /// </summary>
    private const float delayUpdate = 5;

    /// <summary>
    /// The crystal is among them, so it's levelled and healed with the rest.
    /// </summary>
    private readonly List<CastleWarsMonsterCharacterEntity> monsterList = [];
    /// <summary>
    /// By character id. Who leaves stays in it until Reset, and so keeps his points if he comes
    /// back.
    /// </summary>
    private readonly OrderedDictionary<string, CastleWarsPlayerData> playerDict = [];

    /// <summary>That of the castle's owner has the bonus for it.</summary>
    private readonly OrderedDictionary<int, int> guildScoreDict = [];

    /// <summary>
    /// Which war is on. IdleUpdate sets it, and it outlasts the war so that the rewards still know
    /// which one it was.
    /// </summary>
    private int gameMode;
    /// <summary>
    /// Spares the sorting when no points have come in since the last time.
    /// </summary>
    private bool scoreChanged;

    public static CastleWarsController? Instance { get => field.Exists() ? field : null; private set; }

    /// <summary>In the order of their ranks.</summary>
    public Dictionary<string, int> GuildLadderDict { get; } = [];

    public Dictionary<string, int> PlayerLadderDict { get; } = [];

    public bool NeedUpdateClient { get; private set; }

    protected override CastleWarsState Over => CastleWarsState.WarEnd;

    /// <summary>That of all monsters while the lesser war is on; otherwise each has its own.</summary>
    public int? MonsterLevel => gameMode == inEventTime ? mapInfo.monsterLevelModeUnder120 : null;

    public int IsItTheTime() => mapInfo.FindWar(VydData.TimeNow);

    /// <summary>
    /// Asks the clock, not gameMode, which still names the war at that moment.
    /// </summary>
    public bool IsItTheEnd() => IsItTheTime() == notInEventTime;

    /// <summary>Nobody brings the blessings of others into the war.</summary>
    public void AddPlayer(long connectionId) => RemoveBuffsWhenThere(connectionId).Forget();

    protected override void OnCreated()
    {
        // Set before the base class runs, so that whatever it starts can already find the
        // controller.
        Instance = this;
        base.OnCreated();
    }

    protected override void OnDestroyed() => BaseGameNetworkManager.Singleton?.UnregisterCastleWarsMessage();

    protected override void ListenToServer()
    {
        // What was heard last may be the end of another war.
        Manager.IsCastleWarsEnd = false;
        Manager.RegisterCastleWarsMessages();
    }

    protected override void AddStates(StateManager<CastleWarsState> state)
    {
        state.AddProcess(CastleWarsState.Start, StartUpdate);
        // Clearing waits for Idle, so the ladders stay readable through WinnerAnnounce and WarEnd.
        state.AddEnterMessage(CastleWarsState.Idle, Reset);
        state.AddProcess(CastleWarsState.Idle, IdleUpdate);
        state.AddEnterMessage(CastleWarsState.WarStart, WarStartEnter);
        state.AddProcess(CastleWarsState.WarIdle, WarIdleUpdate);
        state.AddEnterMessage(CastleWarsState.WinnerAnnounce, WinnerAnnounceEnter);
        state.AddProcess(CastleWarsState.WinnerAnnounce, WinnerAnnounceUpdate);
        state.AddProcess(CastleWarsState.WarEnd, WarEndUpdate);
    }

    private void StartUpdate()
    {
        // The state stays at Start, so the search is made again until the crystal is there.
        if (!TryRegisterMonsters())
        {
            Miss("crystal");
            return;
        }
        DespawnMonsters();
        Log.Info($"event start at {mapInfo.eventDay} {mapInfo.eventHour}");
        Log.Info($"event under 120 start at {mapInfo.eventDayUnder120} {mapInfo.eventHourUnder120}");
        state!.Change(CastleWarsState.Idle);
    }

    private void Reset()
    {
        crystal?.OwnerGuildId = 0;
        playerDict.Clear();
        guildScoreDict.Clear();
        GuildLadderDict.Clear();
        PlayerLadderDict.Clear();
        // Lets the guilds of the next war be given places anew.
        mapInfo.RaidWarsReset();
    }

    private void IdleUpdate()
    {
        gameMode = IsItTheTime();
        if (gameMode != notInEventTime)
            state!.Change(CastleWarsState.WarStart);
        else
            ExpelPlayers();
    }

    private void WarStartEnter()
    {
        Manager.IsCastleWarsEnd = false;
        // Searched again, as objects found at Start may have been replaced since.
        TryRegisterMonsters();
        // Those that nobody has beaten since may still be as weak as in the lesser war.
        foreach (var monster in monsterList)
        {
            // In the lesser war the map's one level goes to all of them, 200 by default; in the
            // main war each returns to its SpawnLevel. A level of 0 leaves the monster as it is.
            if ((MonsterLevel ?? monster.SpawnLevel) is > 0 and var level)
                monster.Level = level;
        }
        Log.Info(gameMode == inEventTime ? "Start Guild Raid Wars Under 120" : "Start Guild Raid Wars");
        SendSystemAnnounce(mapInfo.startMessage);
        // After the levels, because it fills up to MaxHp, which may depend on them. It also brings
        // the crystal back from 0.
        SpawnMonsters();
        timer = 0;
        state!.Change(CastleWarsState.WarIdle);
    }

    private void WarIdleUpdate()
    {
        if (IsItTheEnd())
        {
            state!.Change(CastleWarsState.WinnerAnnounce);
            return;
        }
        // IsDue stands first so that it's asked on every pass, whether or not there are new
        // points.
        if (IsDue(delayUpdate) && scoreChanged)
        {
            scoreChanged = false;
            UpdateLadder(false);
        }
        CrystalUpdate();
        RegisterPlayers();
    }

    private void WinnerAnnounceUpdate()
    {
        timer += Time.UnscaledDelta;
        if (timer >= mapInfo.delayBeforeEndTime)
            state!.Change(CastleWarsState.WarEnd);
    }

    private void WarEndUpdate()
    {
        ExpelPlayers();
        var hour = VydData.TimeNow.Hour;
        // With both hours at 19, a war that ends at 19:46 stays here until 20:00.
        if (hour != mapInfo.eventHour && hour != mapInfo.eventHourUnder120)
            state!.Change(CastleWarsState.Idle);
    }

    private void RegisterPlayers()
    {
        foreach (var player in Players)
        {
            // Compares two yes-or-no answers: is it the lesser war, and is the player within its
            // limit. If they differ he's in the wrong war. With a limit of 120, a player of level
            // 120 is sent away from the main war and one of 121 from the lesser.
            if (player.GuildId < 1 || gameMode == inEventTime != player.Level <= mapInfo.highestLevelUnder120)
                Expel(player);
            else if (!playerDict.ContainsKey(player.Id))
                Register(player);
        }
    }

    private void Register(BasePlayerCharacterEntity player)
    {
        playerDict.Add(player.Id, new() { Id = player.Id, UserId = player.UserId, UserName = player.CharacterName, GuildId = player.GuildId });
        // Leaves the score alone when a guildmate came earlier.
        guildScoreDict.TryAdd(player.GuildId, 0);
        // For the first of a guild this also picks the place where the others will appear.
        mapInfo.GetRespawnPoint(player, out var portalType, out var mapName, out var position, out var overrideRotation, out var rotation);
        Manager.WarpCharacter(portalType, player, mapName, position, overrideRotation, rotation);
        Manager.SendCastleWarsStatus(player.ConnectionId);
    }

    private async Task RemoveBuffsWhenThere(long connectionId)
    {
        // Looks once a frame until the character of this connection is on the map, and gives up
        // when the war is over. Outside WarIdle it does nothing.
        while (this.Exists() && state?.Current == CastleWarsState.WarIdle)
        {
            if (Players.FirstOrDefault(player => player.ConnectionId == connectionId) is { } player)
            {
                player.RemoveBuff();
                return;
            }
            await Wait.Frame;
        }
    }
}
