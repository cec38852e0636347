namespace Torvane;

/// <summary>Guilds go down together, from the first day's hour to the last day's.</summary>
// In one part, because a second one would make its settings travel.
public class RaidDungeonMapInfo : MapInfo, ITimedMap
{
    public DayOfWeek[] EventDays = [];
    public int StartEventHour;
    public int EndEventHour;
    public int lowestLevel = 100;

    /// <summary>Seconds between the last hour and the way home.</summary>
    public float DelayBeforeEndTime = 30;

    public string StartMessage = ServerSentences.RaidHasStarted;
    public string NextEventMessage = ServerSentences.RaidWillStart;
    public string BossNotInvincibleMessage = ServerSentences.RaidBossIsVulnerable;
    public ItemAmount ParticipateBossRewardItem;
    public ItemAmount ParticipateLionRewardItem;
    public ItemAmount ParticipatePhoenixRewardItem;

    /// <summary>For a raid with winners, as the other events have them. No rule asks for these yet.</summary>
    public bool IsUnder120;

    public string guildWinnerMessage = ServerSentences.RaidIsWon;
    public string playerMvpMessage = ServerSentences.RaidHasBest;
    public ItemAmount ParticipateRewardItem;
    public ItemAmount[] GuildRewardItems = [];
    public ItemAmount[] PlayerRewardItems = [];
    public ItemAmount SupportRewardItem;

    public string goal = "";
    public string eventName = "";

    public string Goal => goal;

    public string EventName => eventName;

    public string Opening => StartMessage;

    public override bool SaveCurrentMapPosition => false;

    public override bool IsAllowToJoin(BasePlayerCharacterEntity playerCharacter) =>
        playerCharacter.CurrentGameManager.HoldsEvents && playerCharacter.Level >= lowestLevel && IsOpen(VydData.TimeNow);

    public bool IsOpen(DateTime now) => Array.IndexOf(EventDays, now.DayOfWeek) switch
    {
        < 0 => false,
        var day when day == EventDays.Length - 1 => now.Hour < EndEventHour,
        0 => now.Hour >= StartEventHour,
        _ => true,
    };

    public DateTime FindEnd(DateTime now) =>
        EventDays.Length == 0 ? now : now.Date.AddDays((EventDays[^1] - now.DayOfWeek + 7) % 7).AddHours(EndEventHour);

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        GameInstance.AddItems((ItemAmount[])[ParticipateBossRewardItem, ParticipateLionRewardItem, ParticipatePhoenixRewardItem]);
    }
}
