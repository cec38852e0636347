/*
 * Turns the state of a finished castle war into one set of records for guilds and one for players,
 * logs both as comma-separated lines and hands them to ServerApi. The two updates start one after
 * the other without waiting, so one can fail while the other arrives. Their answers reach only the
 * handlers at the end, which write a log line; nothing is sent again from here.
 */
using VYD;

namespace Torvane;

public partial class CastleWarsController
{
    private void UpdateLeaderboard(int winner, string mvp)
    {
        // The filter tests the stored score, while the record carries the result of WithoutBonus.
        // A guild with no points or no name to be found is left out.
        GuildWarsRankData[] guilds =
        [
            .. from guild in guildScoreDict
            where guild.Value > 0 && FindGuildName(guild.Key) is not null
            select new GuildWarsRankData { guildid = $"{guild.Key}", guildname = FindGuildName(guild.Key),
                win = guild.Key == winner ? 1 : 0, score = WithoutBonus(guild.Value) },
        ];
        // Nobody in playerDict is left out, even with a score of 0, and a guild without a name
        // becomes an empty text. With winner 7, members of guild 7 get win 1 and the others 0.
        PlayerGuildWarsRankData[] players =
        [
            .. playerDict.Values.Select(player => new PlayerGuildWarsRankData
            {
                id = player.Id,
                name = player.UserName,
                guildname = FindGuildName(player.GuildId) ?? "",
                score = player.Score,
                kill = player.Kill,
                dead = player.Dead,
                mvp = player.Id == mvp ? 1 : 0,
                win = player.GuildId == winner ? 1 : 0,
                participate = 1,
            }),
        ];
        Log.Info("GuildId,GuildName,Win,Score");
        foreach (var guild in guilds)
            Log.Info($"{guild.guildid},{guild.guildname},{guild.win},{guild.score}");
        Log.Info("Id,PlayerName,Score,Kill,Dead,Mvp,Win,Participate");
        foreach (var player in players)
            Log.Info($"{player.id},{player.name},{player.score},{player.kill},{player.dead},{player.mvp},{player.win},{player.participate}");
        // Off the server, or without an address, ScoreCalls.Update sends nothing and calls neither
        // handler, so the log then has no result line.
        ServerApi.RequestUpdateGuildWars(guilds, gameMode, OnUpdateGuildLeaderboardSuccess, OnUpdateGuildLeaderboardFailed);
        ServerApi.RequestUpdatePlayerGuildWars(players, gameMode, OnUpdatePlayerLeaderboardSuccess, OnUpdatePlayerLeaderboardFailed);
    }

    private void OnUpdateGuildLeaderboardSuccess(ResponseUpdateData? answer) => Log.Info($"update guild leaderboard success: {answer?.type}");

    private void OnUpdateGuildLeaderboardFailed(string message) => Log.Error($"update guild leaderboard failed: {message}");

    private void OnUpdatePlayerLeaderboardSuccess(ResponseUpdateData? answer) => Log.Info($"update player leaderboard success: {answer?.type}");

    private void OnUpdatePlayerLeaderboardFailed(string message) => Log.Error($"update player leaderboard failed: {message}");
}
