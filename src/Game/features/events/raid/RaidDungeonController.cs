/*
 * Leads the raid through its states, which EventController processes in each frame. Start waits
 * for the boss and its minions, AnnounceNextEvent and Idle send people home until the raid opens,
 * WarIdle runs the fight, and WinnerAnnounce leaves a pause before WarEnd empties the map. During
 * WarIdle a connection passes from AddPlayer through waitSpawnPlayerList to RegisterPlayers, while
 * bossState goes through its own cycle. Boss and minions call the reward methods through Instance
 * when they are killed. If a state throws, the base class changes to Over, which is WarEnd.
 */
namespace Torvane;

/// <summary>Opens and closes the dungeon, and says when its boss can be hurt.</summary>
public partial class RaidDungeonController : EventController<RaidDungeonState, RaidDungeonMapInfo>
{
    private const float delayAnnouncement = 600;
    /// <summary>
    /// Minute of the hour before the start. The first announcement comes at :31 and IsDue adds
    /// those at about :41 and :51; the next would be due after the start, when Idle has already
    /// been left.
    /// </summary>
    private const int FirstAnnouncement = 31;

    /// <summary>
    /// StartUpdate waits for this without limit, so no raid begins before it is set.
    /// </summary>
    public RaidDungeonBossEntity? boss;

    /// <summary>
    /// Connection ids, because the character may not be there yet when somebody connects.
    /// </summary>
    private readonly List<long> waitSpawnPlayerList = [];
    /// <summary>
    /// By character id.
    /// </summary>
    private readonly Dictionary<string, RaidDungeonPlayerData> playerDict = [];
    /// <summary>
    /// By guild id.
    /// </summary>
    private readonly Dictionary<int, int> guildScoreDict = [];

    // Accounts
    private readonly HashSet<string> playerGotBossRewardList = [];
    private readonly HashSet<string> playerGotLionRewardList = [];
    private readonly HashSet<string> playerGotPhoenixRewardList = [];

    /// <summary>
    /// Gives null once the component is gone too, so callers need no more than a null check.
    /// </summary>
    public static RaidDungeonController? Instance { get => field.Exists() ? field : null; private set; }

    public bool IsEnd { get; private set; }

    protected override RaidDungeonState Over => RaidDungeonState.WarEnd;

    /// <summary>
    /// With Friday, Saturday and Sunday as days and 20 and 22 as hours, this holds from Friday
    /// 20:00 until Sunday 22:00 without a break.
    /// </summary>
    public bool IsItTheTime() => mapInfo.IsOpen(VydData.TimeNow);

    public bool IsItTheEnd() => !IsItTheTime();

    /// <summary>Somebody comes in. He is counted once he has a character.</summary>
    public void AddPlayer(long connectionId)
    {
        // Before Init there is no state, and then the connection isn't noted either.
        if (state?.Current == RaidDungeonState.WarIdle && !waitSpawnPlayerList.Contains(connectionId))
            waitSpawnPlayerList.Add(connectionId);
    }

    public void GiveRewardToParticipateBoss(IEnumerable<BaseCharacterEntity> attackers) =>
        GiveOnce(mapInfo.ParticipateBossRewardItem, playerGotBossRewardList, attackers);

    public void GiveRewardToParticipateLion(IEnumerable<BaseCharacterEntity> attackers) =>
        GiveOnce(mapInfo.ParticipateLionRewardItem, playerGotLionRewardList, attackers);

    public void GiveRewardToParticipatePhoenix(IEnumerable<BaseCharacterEntity> attackers) =>
        GiveOnce(mapInfo.ParticipatePhoenixRewardItem, playerGotPhoenixRewardList, attackers);

    protected override void OnCreated()
    {
        Instance = this;
        base.OnCreated();
    }

    protected override void AddStates(StateManager<RaidDungeonState> state)
    {
        state.AddProcess(RaidDungeonState.Start, StartUpdate);
        state.AddProcess(RaidDungeonState.AnnounceNextEvent, AnnounceNextEventUpdate);
        state.AddEnterMessage(RaidDungeonState.Idle, IdleEnter);
        state.AddProcess(RaidDungeonState.Idle, IdleUpdate);
        // Has no process, as its enter step changes to WarIdle by itself.
        state.AddEnterMessage(RaidDungeonState.WarStart, WarStartEnter);
        state.AddProcess(RaidDungeonState.WarIdle, WarIdleUpdate);
        state.AddEnterMessage(RaidDungeonState.WinnerAnnounce, WinnerAnnounceEnter);
        state.AddProcess(RaidDungeonState.WinnerAnnounce, WinnerAnnounceUpdate);
        state.AddProcess(RaidDungeonState.WarEnd, WarEndUpdate);
        AddBossStates();
    }

    /// <summary>
    /// Goes on at once when boss and minions are found, and after ten seconds with a boss alone.
    /// Miss is asked before the boss is tested, so that a missing boss gets into the log as well.
    /// </summary>
    private void StartUpdate()
    {
        // Without minions there is a boss to fight all the same.
        if (!TryRegisterEntities() && (!Miss(boss is null ? "boss" : "monster") || boss is null))
            return;
        Log.Info($"Event Start {mapInfo.EventDays.FirstOrDefault()} at {mapInfo.StartEventHour}:00.");
        Log.Info($"Event End {mapInfo.EventDays.LastOrDefault()} at {mapInfo.EndEventHour}:00.");
        state!.Change(IsItTheTime() ? RaidDungeonState.Idle : RaidDungeonState.AnnounceNextEvent);
    }

    private void AnnounceNextEventUpdate()
    {
        if (IsItTheTime())
        {
            state!.Change(RaidDungeonState.Idle);
            return;
        }
        ExpelPlayers();
        var now = VydData.TimeNow;
        // With a start at 20 this lets 19:31 to 19:59 of the first day through.
        if (mapInfo.EventDays.Length == 0 || now.DayOfWeek != mapInfo.EventDays[0] || now.Hour != mapInfo.StartEventHour - 1 || now.Minute < FirstAnnouncement)
            return;
        AnnounceNextEvent();
        state!.Change(RaidDungeonState.Idle);
    }

    private void IdleEnter()
    {
        // What the last raid gathered is kept until here, so playerDict can still be counted in
        // WinnerAnnounce. Clearing the reward lists lets each account earn its rewards again.
        IsEnd = false;
        timer = 0;
        waitSpawnPlayerList.Clear();
        playerDict.Clear();
        guildScoreDict.Clear();
        playerGotBossRewardList.Clear();
        playerGotLionRewardList.Clear();
        playerGotPhoenixRewardList.Clear();
    }

    private void IdleUpdate()
    {
        if (IsItTheTime())
        {
            state!.Change(RaidDungeonState.WarStart);
            return;
        }
        if (IsDue(delayAnnouncement))
            AnnounceNextEvent();
        ExpelPlayers();
    }

    private void WarStartEnter()
    {
        Log.Info($"Start Raid Dungeon: {VydData.TimeNow}");
        SendSystemAnnounce(mapInfo.StartMessage);
        timer = 0;
        // Begins guarded, wherever the cycle stood when the last raid ended.
        bossState.Change(RaidDungeonState.Idle);
        state!.Change(RaidDungeonState.WarIdle);
    }

    private void WarIdleUpdate()
    {
        if (IsItTheTime())
        {
            RegisterPlayers();
            bossState.Process();
            return;
        }
        bossState.Change(RaidDungeonState.Start);
        state!.Change(RaidDungeonState.WinnerAnnounce);
    }

    private void WinnerAnnounceEnter()
    {
        IsEnd = true;
        timer = 0;
    }

    private void WinnerAnnounceUpdate()
    {
        // Counts for itself instead of asking IsDue, since this wait happens once. Nobody is sent
        // home during it.
        timer += Time.UnscaledDelta;
        if (timer < mapInfo.DelayBeforeEndTime)
            return;
        Log.Info($"total player register this event: {playerDict.Count}");
        state!.Change(RaidDungeonState.WarEnd);
    }

    private void WarEndUpdate()
    {
        ExpelPlayers();
        // A raid that broke off early stays here until its hours are over; otherwise it would open
        // again at once.
        if (!IsItTheTime())
            state!.Change(RaidDungeonState.AnnounceNextEvent);
    }

    private void RegisterPlayers()
    {
        if (waitSpawnPlayerList.Count == 0)
            return;
        foreach (var player in Players)
        {
            if (!waitSpawnPlayerList.Contains(player.ConnectionId))
                continue;
            // Until he's gone: the map that he goes to may not be ready.
            if (player.GuildId < 1)
            {
                Expel(player);
                continue;
            }
            // Taken off the list only now, so somebody without a guild is tried again in the next
            // frame.
            waitSpawnPlayerList.Remove(player.ConnectionId);
            // Who comes back during the same raid keeps his first entry, and a second member of a
            // guild leaves its score as it is.
            playerDict.TryAdd(player.Id,
                new() { ConnectId = player.ConnectionId, Id = player.Id, UserId = player.UserId, UserName = player.CharacterName, GuildId = player.GuildId });
            guildScoreDict.TryAdd(player.GuildId, 0);
        }
    }

    // For each account and event, whichever of its characters took part.
    private static void GiveOnce(ItemAmount reward, HashSet<string> rewarded, IEnumerable<BaseCharacterEntity> attackers)
    {
        foreach (var attacker in attackers)
        {
            // Add comes last, so an account is marked only if its character is there to take the
            // reward. When the boss dies a second time in one raid, Add returns false for that
            // account.
            if (attacker is BasePlayerCharacterEntity player && player.Exists() && rewarded.Add(player.UserId))
                Give(player, reward);
        }
    }

    private void AnnounceNextEvent() => SendSystemAnnounce(TextFormat.Format(mapInfo.NextEventMessage, mapInfo.StartEventHour));
}
