/*
 * Holds the settings of both weekly wars and answers from them when a war is on, who may enter,
 * where a guild appears and who is whose enemy. FindWar reads the clock for the controller as well
 * as for IsOpenFor, so both agree on which war it is. GetRespawnPoint gives a guild its place on
 * first asking and remembers it until RaidWarsReset. Towards the crystal, friend and foe follow
 * from OwnerGuildId; the base class decides the rest.
 */
namespace Torvane;

/// <summary>Guild against guild for a castle, once a week for the strong and once for the others.</summary>
// In one part, because a second one would make its settings travel.
public class CastleWarsMapInfo : EventMapInfo
{
    /// <summary>Each guild gets the next one, and keeps it.</summary>
    public Vector3[] spawnPoints = [];

    public int PointPerPlayerKill;
    public DayOfWeek eventDay = DayOfWeek.Friday;
    /// <summary>
    /// With eventMinute at 45 the war lasts from 19:00 through 19:45.
    /// </summary>
    public int eventHour = 19;

    /// <summary>The last one of both wars.</summary>
    public int eventMinute = 45;

    /// <summary>Seconds between the winners' names and the way home.</summary>
    public float delayBeforeEndTime = 60;

    /// <summary>
    /// Must differ from the main war in day or hour, because FindWar asks for the main war first
    /// and would never get to this one.
    /// </summary>
    public DayOfWeek eventDayUnder120 = DayOfWeek.Sunday;
    public int eventHourUnder120 = 19;
    public int lowestLevelUnder120 = 80;
    /// <summary>
    /// Goes to the crystal too. With 0 the monsters keep the levels they have.
    /// </summary>
    public int monsterLevelModeUnder120 = 200;
    public string guildWinnerMessage = ServerSentences.WarIsWon;
    public string playerMvpMessage = ServerSentences.WarHasBest;
    public string castleOwnerMessage = ServerSentences.CastleIsTaken;
    public string startMessage = ServerSentences.WarHasBegun;

    /// <summary>Letters with rewards, for those who can't wait to be paid by hand; nobody writes them yet.</summary>
    public string participantMailTitle = "";

    public string participantMailContent = "";
    public CurrencyAmount participantRewardCurrencies;
    public string winMailTitle = "";
    public string winMailContent = "";
    public CurrencyAmount winRewardCurrencies;
    public string mvpMailTitle = "";
    public string mvpMailContent = "";
    public CurrencyAmount mvpRewardCurrencies;
    public ItemAmount participateRewardItem;

    /// <summary>For each member of the best guilds, from the first rank on.</summary>
    public ItemAmount[] guildRewardItem = [];

    /// <summary>
    /// From the first rank on; entries after the third are out of reach, as three names are taken
    /// from the ladder.
    /// </summary>
    public ItemAmount[] playerRewardItem = [];
    public ItemAmount participateRewardItemUnder120;
    public ItemAmount[] guildRewardItemUnder120 = [];
    public ItemAmount[] playerRewardItemUnder120 = [];
    /// <summary>
    /// For players with the title that the controller looks for, in the main war.
    /// </summary>
    public ItemAmount SupportRewardItem;
    public ItemAmount SupportRewardItemUnder120;

    /// <summary>
    /// By guild id, so that members who come later or respawn land where the first one did.
    /// </summary>
    private readonly Dictionary<int, Vector3> guildSpawnPointDict = [];
    /// <summary>
    /// Runs on from war to war: after three guilds on four points, the next war begins with the
    /// fourth point.
    /// </summary>
    private int currentSpawnPointIndex;

    public override string Opening => startMessage;

    public override bool AutoRespawnWhenDead => true;

    public override float AutoRespawnDelay => 5;

    /// <summary>
    /// Forgets who stands where, but not which point is next.
    /// </summary>
    public void RaidWarsReset() => guildSpawnPointDict.Clear();

    public override void GetRespawnPoint(
        IPlayerCharacterData playerCharacterData, out WarpPortalType portalType, out string mapName, out Vector3 position, out bool overrideRotation,
        out Vector3 rotation)
    {
        (portalType, mapName, overrideRotation) = (WarpPortalType.Default, "", true);
        if (!guildSpawnPointDict.TryGetValue(playerCharacterData.GuildId, out position))
        {
            // Starts over when the points run out, so with three of them the fourth guild shares
            // the first one's.
            position = spawnPoints.Length == 0 ? StartPosition : spawnPoints[currentSpawnPointIndex++ % spawnPoints.Length];
            guildSpawnPointDict[playerCharacterData.GuildId] = position;
        }
        rotation = FaceMiddle(position, spawnPoints);
    }

    /// <summary>
    /// Closes before the war does: at 19:44 one can still enter, at 19:45 the war goes on without
    /// newcomers.
    /// </summary>
    public override bool IsOpenFor(int level, DateTime now) => now.Minute < eventMinute && FindWar(now) switch
    {
        CastleWarsController.inMainEventTime => level > highestLevelUnder120,
        CastleWarsController.inEventTime => level >= lowestLevelUnder120 && level <= highestLevelUnder120,
        _ => false,
    };

    /// <summary>
    /// The first minute in which FindWar finds no war, 19:46 by default. It builds on the hour of
    /// the given time, so that has to lie within the war's hour.
    /// </summary>
    public override DateTime FindEnd(DateTime now) => now.Date.AddHours(now.Hour).AddMinutes(eventMinute + 1);

    /// <summary>Which of the two, as the score service numbers them.</summary>
    public int FindWar(DateTime now) =>
        now.Minute > eventMinute ? CastleWarsController.notInEventTime
        : now.DayOfWeek == eventDay && now.Hour == eventHour ? CastleWarsController.inMainEventTime
        : now.DayOfWeek == eventDayUnder120 && now.Hour == eventHourUnder120 ? CastleWarsController.inEventTime
        : CastleWarsController.notInEventTime;

    /// <summary>
    /// A new reward field belongs in this list too, or this map won't register its item.
    /// </summary>
    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        GameInstance.AddItems((ItemAmount[])
            [participateRewardItem, participateRewardItemUnder120, SupportRewardItem, SupportRewardItemUnder120,
                .. guildRewardItem, .. playerRewardItem, .. guildRewardItemUnder120, .. playerRewardItemUnder120]);
    }

    /// <summary>
    /// Without the check for 0, two players without a guild would count as guildmates.
    /// </summary>
    protected override bool IsSameSide(BasePlayerCharacterEntity player, EntityInfo target) => target.GuildId != 0 && target.GuildId == player.GuildId;

    protected override bool IsPlayerAlly(BasePlayerCharacterEntity playerCharacter, EntityInfo targetEntity) =>
        targetEntity.TryGetEntity<CastleWarsCrystal>(out var crystal) ? IsOwner(playerCharacter, crystal) : base.IsPlayerAlly(playerCharacter, targetEntity);

    /// <summary>
    /// After Reset the owner is 0, so the crystal is an enemy to the members of every guild.
    /// </summary>
    protected override bool IsPlayerEnemy(BasePlayerCharacterEntity playerCharacter, EntityInfo targetEntity) =>
        targetEntity.TryGetEntity<CastleWarsCrystal>(out var crystal) ? !IsOwner(playerCharacter, crystal) : base.IsPlayerEnemy(playerCharacter, targetEntity);

    protected override bool IsMonsterAlly(BaseMonsterCharacterEntity monsterCharacter, EntityInfo targetEntity) =>
        FindOwnership(monsterCharacter, targetEntity) ?? base.IsMonsterAlly(monsterCharacter, targetEntity);

    /// <summary>
    /// Negating null gives null again, so pairs without an ownership still go to the base class.
    /// </summary>
    protected override bool IsMonsterEnemy(BaseMonsterCharacterEntity monsterCharacter, EntityInfo targetEntity) =>
        !FindOwnership(monsterCharacter, targetEntity) ?? base.IsMonsterEnemy(monsterCharacter, targetEntity);

    // Where the crystal and a player meet, or a player's creature, the castle's owner is what counts.
    private static bool? FindOwnership(BaseMonsterCharacterEntity monster, EntityInfo target)
    {
        // Here the crystal itself is the monster that judges a player.
        if (monster is CastleWarsCrystal own && target.TryGetEntity<BasePlayerCharacterEntity>(out var player))
            return IsOwner(player, own);
        // Here a player's creature judges the crystal, and its summoner's guild decides. Wild
        // monsters fall through to null.
        if (target.TryGetEntity<CastleWarsCrystal>(out var crystal)
            && monster is { IsSummonedAndSummonerExisted: true, Summoner: BasePlayerCharacterEntity summoner })
            return IsOwner(summoner, crystal);
        return null;
    }

    private static bool IsOwner(BasePlayerCharacterEntity player, CastleWarsCrystal crystal) => player.GuildId == crystal.OwnerGuildId;
}
