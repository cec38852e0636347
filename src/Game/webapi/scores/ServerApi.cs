/*
 * Gives the game static calls to send event results, read rankings and register an account. Scores
 * go through ScoreCalls, which posts to LeaderboardApiPath, the path and the mode joined together;
 * that address is taken from the settings at its first reading unless one was set before. Updates
 * are started and not awaited, so only the callbacks tell how they ended. Ranking calls return a
 * task as well, which gives true only if the request succeeded and the service answered with a
 * status.
 */
using Brevant;

namespace VYD;

/// <summary>Results and rankings of the timed guild events.</summary>
public partial class ServerApi : BaseServerApi
{
    /// <summary>
    /// These paths end in a slash because the mode is appended as it is: mode 2 makes
    /// "/guildwar/gmode/2" after the address.
    /// </summary>
    private const string guildwarsUpdate = "/guildwar/gmode/";
    private const string playerGuildwarsUpdate = "/guildwar/pmode/";
    private const string battleRoyaleUpdate = "/guildwar/bmode/";
    private const string guildwarsRank = "/guildwar/gvmode/";
    private const string playerGuildwarsRank = "/guildwar/pvmode/";
    private const string playerBattleRoyaleRank = "/guildwar/bvmode/";

    /// <summary>Where the scores are; the leaderboard may name another place.</summary>
    public static string LeaderboardApiPath { get => field ??= WebServiceSetting.Current.scorePath; set; }

    /// <summary>
    /// On a client, or with an empty address, neither callback runs, so no caller may wait for one.
    /// </summary>
    public static void RequestUpdateGuildWars(
        GuildWarsRankData[] guilds, int mode, CALLBACK<ResponseUpdateData?> onCompleted, CALLBACK<string> onFailed) =>
        ScoreCalls.Update(LeaderboardApiPath, guildwarsUpdate, guilds, mode, onCompleted, onFailed).Forget();

    public static void RequestUpdatePlayerGuildWars(
        PlayerGuildWarsRankData[] players, int mode, CALLBACK<ResponseUpdateData?> onCompleted, CALLBACK<string> onFailed) =>
        ScoreCalls.Update(LeaderboardApiPath, playerGuildwarsUpdate, players, mode, onCompleted, onFailed).Forget();

    public static void RequestUpdateBattleRoyale(
        PlayerBattleRoyaleRankData[] players, int mode, CALLBACK<ResponseUpdateData?> onCompleted, CALLBACK<string> onFailed) =>
        ScoreCalls.Update(LeaderboardApiPath, battleRoyaleUpdate, players, mode, onCompleted, onFailed).Forget();

    /// <summary>
    /// The record holds the id as text, so guild 12 is asked for as "12". Unlike updates, rankings
    /// can be read by clients too.
    /// </summary>
    public static Task<bool> RequestGuildWarsRankData(
        int guildId, int mode, CALLBACK<ResponseGuildRankData?> onCompleted, CALLBACK<string> onFailed) =>
        ScoreCalls.Read(
            LeaderboardApiPath, guildwarsRank, new RequestGuildRankData { guildid = $"{guildId}" }, mode,
            "RequestGuildWarsRankData Failed", onCompleted, onFailed);

    public static Task<bool> RequestPlayerGuildWarsRankData(
        string playerId, int mode, CALLBACK<ResponsePlayerRankData?> onCompleted, CALLBACK<string> onFailed) =>
        ScoreCalls.Read(
            LeaderboardApiPath, playerGuildwarsRank, new RequestPlayerRankData { id = playerId }, mode,
            "RequestPlayerGuildWarsRankData Failed", onCompleted, onFailed);

    /// <summary>
    /// Sends the same kind of body as the castle wars ranking; only the path and the type of the
    /// answer differ.
    /// </summary>
    public static Task<bool> RequestPlayerBattleRoyaleRankData(
        string playerId, int mode, CALLBACK<ResponsePlayerBattleRoyaleRankData?> onCompleted, CALLBACK<string> onFailed) =>
        ScoreCalls.Read(
            LeaderboardApiPath, playerBattleRoyaleRank, new RequestPlayerRankData { id = playerId }, mode,
            "RequestPlayerBattleRoyaleRankData Failed", onCompleted, onFailed);

    /// <summary>
    /// Doesn't use LeaderboardApiPath: the address comes from RegisterAddress, which is also given
    /// onFailed, and without one no request is made.
    /// </summary>
    public static void RequestRegisterAccount(RequestRegisterAccountData data, CALLBACK onCompleted, CALLBACK<string> onFailed)
    {
        if (RegisterAddress.TryFind(onFailed, out var address))
            SendRequest(Post(address, data), "RequestRest Failed", onCompleted, onFailed).Forget();
    }
}
