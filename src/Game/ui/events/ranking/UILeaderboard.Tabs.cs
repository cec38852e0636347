/*
 * Sets up the six ranking tabs of the board. Each tab joins a toggle, a place on the panel, a row
 * template, a cache and the functions that request an answer, date its next update and split it
 * into seasons. The caches are static and outlive the board, while the row dictionaries belong to
 * one board, so a new board can build its rows from a kept answer. MakeTabs has to run before
 * anything uses the tab fields or the tabs array.
 */
using Engine.Widgets;
using QEL;
using VYD;

namespace Torvane;

// Three rankings, each once for everybody and once for those who aren't above level 120.
public partial class UILeaderboard
{
    /// <summary>
    /// Hour of the day from which both war rankings are due to be read again.
    /// </summary>
    private const int EveningOfWar = 20;

    // For the life of the program, whichever map it is on
    private static readonly RankingCache<ResponseGuildRankData> guildRankData = new("GuildWars");
    /// <summary>
    /// The name becomes part of two preference keys, here NextUpdateGuildWarsUnder120 and
    /// LastGuildWarsUnder120Data. It has to differ between caches, or they would overwrite each
    /// other, and changing it loses what was kept under the old one.
    /// </summary>
    private static readonly RankingCache<ResponseGuildRankData> guildUnder120RankData = new("GuildWarsUnder120");
    private static readonly RankingCache<ResponsePlayerRankData> playerGuildRankData = new("PlayerGuildWars");
    private static readonly RankingCache<ResponsePlayerRankData> playerGuildUnder120RankData = new("PlayerGuildWarsUnder120");
    private static readonly RankingCache<ResponsePlayerBattleRoyaleRankData> playerBattleRoyaleRankData = new("BattleRoyale");
    private static readonly RankingCache<ResponsePlayerBattleRoyaleRankData> playerBattleRoyaleUnder120RankData = new("BattleRoyaleUnder120");

    /// <summary>
    /// Rows by season number. A season without rows has no entry, and the tab takes the missing key
    /// to mean that nobody is ranked.
    /// </summary>
    private readonly Dictionary<int, GuildRankItem[]> guildRankItemDict = [];
    private readonly Dictionary<int, GuildRankItem[]> guildUnder120RankItemDict = [];
    private readonly Dictionary<int, PlayerGuildRankItem[]> playerGuildRankItemDict = [];
    private readonly Dictionary<int, PlayerGuildRankItem[]> playerGuildUnder120RankItemDict = [];
    private readonly Dictionary<int, PlayerBattleRoyaleRankItem[]> playerBattleRoyaleRankItemDict = [];
    private readonly Dictionary<int, PlayerBattleRoyaleRankItem[]> playerBattleRoyaleUnder120RankItemDict = [];

    /// <summary>
    /// One template serves both the ranking for everybody and the one up to level 120; the tab
    /// copies it for each row.
    /// </summary>
    public GuildRankItem guildRankItemPrefab = null!;
    public PlayerGuildRankItem playerGuildRankItemPrefab = null!;
    public PlayerBattleRoyaleRankItem playerBattleRoyaleRankItemPrefab = null!;
    public Toggle guildWarsRankToggle = null!;
    public Toggle guildWarsUnder120RankToggle = null!;
    public Toggle playerGuildWarsRankToggle = null!;
    public Toggle playerGuildWarsUnder120RankToggle = null!;
    public Toggle playerBattleRoyaleRankToggle = null!;
    public Toggle playerBattleRoyaleUnder120RankToggle = null!;
    public RankingPlace guildWarsRank = new();
    public RankingPlace guildWarsUnder120Rank = new();
    public RankingPlace playerGuildWarsRank = new();
    public RankingPlace playerGuildWarsUnder120Rank = new();
    public RankingPlace playerBattleRoyaleRank = new();
    public RankingPlace playerBattleRoyaleUnder120Rank = new();
    /// <summary>
    /// The separate rows for whoever looks. They are filled in place rather than copied, so each
    /// tab needs its own.
    /// </summary>
    public GuildRankItem myGuildRankItem = null!;
    public GuildRankItem myGuildUnder120RankItem = null!;
    public PlayerGuildRankItem myPlayerGuildRankItem = null!;
    public PlayerGuildRankItem myPlayerGuildUnder120RankItem = null!;
    public PlayerBattleRoyaleRankItem myPlayerBattleRoyaleRankItem = null!;
    public PlayerBattleRoyaleRankItem myPlayerBattleRoyaleUnder120RankItem = null!;

    /// <summary>
    /// Null until MakeTabs has run; the request callbacks and toggle handlers use these fields
    /// directly.
    /// </summary>
    private RankingTab<ResponseGuildRankData, GuildWarsRankData, GuildRankItem> guildTab = null!;
    private RankingTab<ResponseGuildRankData, GuildWarsRankData, GuildRankItem> guildUnder120Tab = null!;
    private RankingTab<ResponsePlayerRankData, PlayerGuildWarsRankData, PlayerGuildRankItem> playerGuildTab = null!;
    private RankingTab<ResponsePlayerRankData, PlayerGuildWarsRankData, PlayerGuildRankItem> playerGuildUnder120Tab = null!;
    private RankingTab<ResponsePlayerBattleRoyaleRankData, PlayerBattleRoyaleRankData, PlayerBattleRoyaleRankItem> playerBattleRoyaleTab = null!;
    private RankingTab<ResponsePlayerBattleRoyaleRankData, PlayerBattleRoyaleRankData, PlayerBattleRoyaleRankItem> playerBattleRoyaleUnder120Tab = null!;

    /// <summary>
    /// Called from OnCreated, before the toggles are bound. It reads the toggles, places and
    /// templates, so these must be assigned by then.
    /// </summary>
    private void MakeTabs()
    {
        // A fresh guild answer shows season 0 first, whatever Season says, because
        // BeginsWithCurrentSeason is set.
        guildTab = new(this, guildWarsRankToggle, guildWarsRank, guildRankData)
        {
            Template = guildRankItemPrefab,
            Own = myGuildRankItem,
            Items = guildRankItemDict,
            Request = () => RequestGuildWarsRank(Normal),
            NextUpdate = AfterMainWar,
            Split = SplitGuilds,
            BeginsWithCurrentSeason = true,
        };
        // Differs from the tab above in its mode, and in being due on Sunday instead of Friday.
        guildUnder120Tab = new(this, guildWarsUnder120RankToggle, guildWarsUnder120Rank, guildUnder120RankData)
        {
            Template = guildRankItemPrefab,
            Own = myGuildUnder120RankItem,
            Items = guildUnder120RankItemDict,
            Request = () => RequestGuildWarsRank(Under120),
            NextUpdate = AfterWarUnder120,
            Split = SplitGuilds,
            BeginsWithCurrentSeason = true,
        };
        // BeginsWithCurrentSeason stays false here, so fresh rows appear for the season chosen on
        // the board.
        playerGuildTab = new(this, playerGuildWarsRankToggle, playerGuildWarsRank, playerGuildRankData)
        {
            Template = playerGuildRankItemPrefab,
            Own = myPlayerGuildRankItem,
            Items = playerGuildRankItemDict,
            Request = () => RequestPlayerGuildRank(Normal),
            NextUpdate = AfterMainWar,
            Split = SplitPlayers,
        };
        playerGuildUnder120Tab = new(this, playerGuildWarsUnder120RankToggle, playerGuildWarsUnder120Rank, playerGuildUnder120RankData)
        {
            Template = playerGuildRankItemPrefab,
            Own = myPlayerGuildUnder120RankItem,
            Items = playerGuildUnder120RankItemDict,
            Request = () => RequestPlayerGuildRank(Under120),
            NextUpdate = AfterWarUnder120,
            Split = SplitPlayers,
        };
        // Both battle royale tabs share one timetable, since GetNextUpdateBattleRoyale doesn't
        // depend on the mode.
        playerBattleRoyaleTab = new(this, playerBattleRoyaleRankToggle, playerBattleRoyaleRank, playerBattleRoyaleRankData)
        {
            Template = playerBattleRoyaleRankItemPrefab,
            Own = myPlayerBattleRoyaleRankItem,
            Items = playerBattleRoyaleRankItemDict,
            Request = () => RequestPlayerBattleRoyaleRank(Normal),
            NextUpdate = GetNextUpdateBattleRoyale,
            Split = SplitMatches,
        };
        playerBattleRoyaleUnder120Tab = new(this, playerBattleRoyaleUnder120RankToggle, playerBattleRoyaleUnder120Rank, playerBattleRoyaleUnder120RankData)
        {
            Template = playerBattleRoyaleRankItemPrefab,
            Own = myPlayerBattleRoyaleUnder120RankItem,
            Items = playerBattleRoyaleUnder120RankItemDict,
            Request = () => RequestPlayerBattleRoyaleRank(Under120),
            NextUpdate = GetNextUpdateBattleRoyale,
            Split = SplitMatches,
        };
        // The first place matters: Choose falls back to tabs[0] when no toggle is on. A tab
        // missing from this list would not be opened with the panel, nor forgotten when the reader
        // changes.
        tabs = [guildTab, guildUnder120Tab, playerGuildTab, playerGuildUnder120Tab, playerBattleRoyaleTab, playerBattleRoyaleUnder120Tab];
    }

    /// <summary>
    /// Evaluated when an answer arrives, so it gives the Friday that follows the reading.
    /// </summary>
    private static DateTime AfterMainWar() => DateTimeHelper.GetNextWeekdayAtHour(DayOfWeek.Friday, EveningOfWar);

    private static DateTime AfterWarUnder120() => DateTimeHelper.GetNextWeekdayAtHour(DayOfWeek.Sunday, EveningOfWar);

    /// <summary>
    /// The order must match currentSeason 0, lastSeason 1 and allSeason 2, because the tab uses
    /// those numbers as an index into this array.
    /// </summary>
    private static RankSeason<GuildWarsRankData>?[] SplitGuilds(ResponseGuildRankData answer)
    {
        return [Take(answer.season), Take(answer.lastseason), Take(answer.allseason)];

        // A season missing from the answer stays null, which the tab skips. Otherwise the list,
        // the own place and the own row are passed on unchanged.
        static RankSeason<GuildWarsRankData>? Take(ResponseGuildRankData.GuildRankData? season) =>
            season is null ? null : new(season.arraylist, season.rating, season.ratingdata);
    }

    /// <summary>
    /// Same order as in SplitGuilds. The answers are of different types, so each kind needs its own
    /// function to reach the common RankSeason.
    /// </summary>
    private static RankSeason<PlayerGuildWarsRankData>?[] SplitPlayers(ResponsePlayerRankData answer)
    {
        return [Take(answer.season), Take(answer.lastseason), Take(answer.allseason)];

        static RankSeason<PlayerGuildWarsRankData>? Take(ResponsePlayerRankData.PlayerRankData? season) =>
            season is null ? null : new(season.arraylist, season.rating, season.ratingdata);
    }

    /// <summary>
    /// Three entries here as well, even if some are null, so that an index from 0 to 2 is valid.
    /// </summary>
    private static RankSeason<PlayerBattleRoyaleRankData>?[] SplitMatches(ResponsePlayerBattleRoyaleRankData answer)
    {
        return [Take(answer.season), Take(answer.lastseason), Take(answer.allseason)];

        static RankSeason<PlayerBattleRoyaleRankData>? Take(ResponsePlayerBattleRoyaleRankData.PlayerRankData? season) =>
            season is null ? null : new(season.arraylist, season.rating, season.ratingdata);
    }
}
