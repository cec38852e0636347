using QEL;
using VYD;

namespace Torvane;

// Three rankings, each once for everybody and once for those who aren't above level 120.
public partial class UILeaderboard
{
    private const int Normal = 1;
    private const int Under120 = 2;
    private const int EveningOfWar = 20;

    public GuildRankItem guildRankItemPrefab = null!;
    public PlayerGuildRankItem playerGuildRankItemPrefab = null!;
    public PlayerBattleRoyaleRankItem playerBattleRoyaleRankItemPrefab = null!;
    public RankingPlace guildWarsRank = new();
    public RankingPlace guildWarsUnder120Rank = new();
    public RankingPlace playerGuildWarsRank = new();
    public RankingPlace playerGuildWarsUnder120Rank = new();
    public RankingPlace playerBattleRoyaleRank = new();
    public RankingPlace playerBattleRoyaleUnder120Rank = new();

    private static string PlayerId => GameInstance.PlayingCharacter?.Id ?? "";

    private RankingTab[] MakeTabs() =>
    [
        MakeGuildTab(guildWarsRank, "GuildWars", Normal, DayOfWeek.Friday),
        MakeGuildTab(guildWarsUnder120Rank, "GuildWarsUnder120", Under120, DayOfWeek.Sunday),
        MakePlayerTab(playerGuildWarsRank, "PlayerGuildWars", Normal, DayOfWeek.Friday),
        MakePlayerTab(playerGuildWarsUnder120Rank, "PlayerGuildWarsUnder120", Under120, DayOfWeek.Sunday),
        MakeBattleRoyaleTab(playerBattleRoyaleRank, "BattleRoyale", Normal),
        MakeBattleRoyaleTab(playerBattleRoyaleUnder120Rank, "BattleRoyaleUnder120", Under120),
    ];

    private RankingTab<ResponseGuildRankData, GuildWarsRankData, GuildRankItem> MakeGuildTab(RankingPlace place, string key, int mode, DayOfWeek day) => new(this, place, key)
    {
        Template = guildRankItemPrefab,
        BeginsWithCurrentSeason = true,
        NextUpdate = () => DateTimeHelper.GetNextWeekdayAtHour(day, EveningOfWar),
        Read = (onCompleted, onFailed) => ServerApi.RequestGuildWarsRankData(GameInstance.PlayingCharacter?.GuildId ?? 0, mode, onCompleted, onFailed),
        Split = answer => [Take(answer.season), Take(answer.lastseason), Take(answer.allseason)],
    };

    private RankingTab<ResponsePlayerRankData, PlayerGuildWarsRankData, PlayerGuildRankItem> MakePlayerTab(RankingPlace place, string key, int mode, DayOfWeek day) => new(this, place, key)
    {
        Template = playerGuildRankItemPrefab,
        NextUpdate = () => DateTimeHelper.GetNextWeekdayAtHour(day, EveningOfWar),
        Read = (onCompleted, onFailed) => ServerApi.RequestPlayerGuildWarsRankData(PlayerId, mode, onCompleted, onFailed),
        Split = answer => [Take(answer.season), Take(answer.lastseason), Take(answer.allseason)],
    };

    private RankingTab<ResponsePlayerBattleRoyaleRankData, PlayerBattleRoyaleRankData, PlayerBattleRoyaleRankItem> MakeBattleRoyaleTab(RankingPlace place, string key, int mode) => new(this, place, key)
    {
        Template = playerBattleRoyaleRankItemPrefab,
        NextUpdate = GetNextUpdateBattleRoyale,
        Read = (onCompleted, onFailed) => ServerApi.RequestPlayerBattleRoyaleRankData(PlayerId, mode, onCompleted, onFailed),
        Split = answer => [Take(answer.season), Take(answer.lastseason), Take(answer.allseason)],
    };

    private static RankSeason<GuildWarsRankData>? Take(GuildRankData? season) =>
        season is null ? null : new(season.arraylist, season.rating, season.ratingdata);

    private static RankSeason<PlayerGuildWarsRankData>? Take(ResponsePlayerRankData.PlayerRankData? season) =>
        season is null ? null : new(season.arraylist, season.rating, season.ratingdata);

    private static RankSeason<PlayerBattleRoyaleRankData>? Take(ResponsePlayerBattleRoyaleRankData.PlayerRankData? season) =>
        season is null ? null : new(season.arraylist, season.rating, season.ratingdata);
}
