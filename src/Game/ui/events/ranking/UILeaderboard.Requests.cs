/*
 * Asks the score service for the rankings and passes each answer to its tab. A request checks the
 * mode, picks the matching callback and goes through ReadInTheEnd, which repeats it until the
 * service call returns true or the board is gone. The callbacks hand over to Complete, where a
 * null answer is dropped.
 */
using VYD;

namespace Torvane;

// What is asked of the score service. It may be away for a while.
public partial class UILeaderboard
{
    private const int Normal = 1;
    private const int Under120 = 2;
    /// <summary>
    /// In milliseconds, so one minute.
    /// </summary>
    private const int LongestWait = 60_000;

    private static string PlayerId => GameInstance.PlayingCharacter?.Id ?? "";

    private static int GuildId => GameInstance.PlayingCharacter?.GuildId ?? 0;

    public async Task RequestGuildWarsRank(int mode)
    {
        ShowLoading(true);
        if (mode is not (Normal or Under120))
        {
            Log.Error($"RequestGuildWarsRank mode {mode} not found.");
            // No read follows that would take the loading panel away.
            ShowLoading(false);
            return;
        }
        // The mode picks both what is asked for and the tab that gets the answer. GuildId is read
        // inside the lambda, so a repeat asks for the guild of that moment.
        await ReadInTheEnd(() => ServerApi.RequestGuildWarsRankData(
            GuildId, mode, mode == Normal ? OnRequestGuildWarsRankCompleted : OnRequestGuildWarsUnder120RankCompleted, OnRequestFailed));
    }

    public async Task RequestPlayerGuildRank(int mode)
    {
        if (mode is not (Normal or Under120))
        {
            Log.Error($"RequestPlayerGuildRank mode {mode} not found.");
            return;
        }
        await ReadInTheEnd(() => ServerApi.RequestPlayerGuildWarsRankData(
            PlayerId, mode, mode == Normal ? OnRequestPlayerGuildWarsRankCompleted : OnRequestPlayerGuildWarsUnder120RankCompleted, OnRequestFailed));
    }

    public async Task RequestPlayerBattleRoyaleRank(int mode)
    {
        if (mode is not (Normal or Under120))
        {
            Log.Error($"RequestPlayerBattleRoyaleRank mode {mode} not found.");
            return;
        }
        await ReadInTheEnd(() => ServerApi.RequestPlayerBattleRoyaleRankData(
            PlayerId, mode, mode == Normal ? OnRequestPlayerBattleRoyaleRankCompleted : OnRequestPlayerBattleRoyaleUnder120RankCompleted, OnRequestFailed));
    }

    public void OnRequestGuildWarsRankCompleted(ResponseGuildRankData? answer) => guildTab.Complete(answer);

    public void OnRequestGuildWarsUnder120RankCompleted(ResponseGuildRankData? answer) => guildUnder120Tab.Complete(answer);

    public void OnRequestPlayerGuildWarsRankCompleted(ResponsePlayerRankData? answer) => playerGuildTab.Complete(answer);

    public void OnRequestPlayerGuildWarsUnder120RankCompleted(ResponsePlayerRankData? answer) => playerGuildUnder120Tab.Complete(answer);

    public void OnRequestPlayerBattleRoyaleRankCompleted(ResponsePlayerBattleRoyaleRankData? answer) => playerBattleRoyaleTab.Complete(answer);

    public void OnRequestPlayerBattleRoyaleUnder120RankCompleted(ResponsePlayerBattleRoyaleRankData? answer) => playerBattleRoyaleUnder120Tab.Complete(answer);

    /// <summary>
    /// This just logs; whether the request is repeated depends on the value that the call returns.
    /// </summary>
    public void OnRequestFailed(string message) => Log.Error(message);

    private async Task ReadInTheEnd(Func<Task<bool>> read)
    {
        // The wait doubles after each failure: 1, 2, 4, 8, 16 and 32 seconds, then 60, because 64
        // is above the limit.
        for (var wait = 1000; !await read(); wait = Math.Min(2 * wait, LongestWait))
        {
            await Wait.Milliseconds(wait);
            // The board may have been destroyed during the wait, and then nobody is left to ask
            // for.
            if (!this.Exists())
                return;
        }
        if (this.Exists())
            ShowLoading(false);
    }
}
