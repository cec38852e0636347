/*
 * Ranks guilds and players, tells the clients, and pays out when the war is over. UpdateLadder
 * rebuilds both ladders from guildScoreDict and playerDict and sends them if something worth
 * telling has changed or if it's forced. WinnerAnnounceEnter names the winners and then forces the
 * ladders, which has to happen before the rewards, as those read their ranks from the ladders.
 * Each reward goes through FindPresent, so it reaches registered characters who are still there.
 */
namespace Torvane;

// The ladders, the winners, and what they get.
public partial class CastleWarsController
{
    private const int maxGuildWinner = 3;
    private const int maxPlayerWinner = 3;
    private const string SupportTitle = "Cleric";

    /// <summary>
    /// Still true after the war's hour has passed, because gameMode is kept until the next Idle.
    /// </summary>
    private bool IsMainEvent => gameMode == inMainEventTime;

    private void UpdateLadder(bool force)
    {
        if (playerDict.Count == 0)
            return;
        UpdateGuildLadder(force);
        UpdatePlayerLadder(force);
        // The flag may come from Replace or from a castle that has changed hands.
        if (!force && !NeedUpdateClient)
            return;
        NeedUpdateClient = false;
        SendUpdateAllPlayer();
    }

    private void UpdateGuildLadder(bool force)
    {
        // A list, since two guild ids could lead to the same name; the ladder is keyed by name and
        // takes the better one.
        var best = new List<(string, int)>();
        // Sorted with the bonus still on: a holder with 1,000,040 stands above a guild with 900,
        // though it's listed with 40.
        foreach (var (id, score) in guildScoreDict.Where(guild => guild.Value != 0).OrderByDescending(guild => guild.Value))
        {
            if (FindGuildName(id) is { } name)
                best.Add((name, WithoutBonus(score)));
            else
                Log.Error($"CastleWarsController:UpdateGuildLadder can't find guild id {id}.");
        }
        Replace(GuildLadderDict, best.DistinctBy(row => row.Item1).Take(MaxGuildLadder), force);
    }

    private void UpdatePlayerLadder(bool force) => Replace(
        PlayerLadderDict,
        playerDict.Values.Where(player => player.Score != 0).OrderByDescending(player => player.Score).DistinctBy(player => player.UserName)
            .Take(MaxPlayerLadder).Select(player => (player.UserName, player.Score)),
        force);

    // Clients hear of it when the names have changed; scores alone can wait.
    private void Replace(Dictionary<string, int> ladder, IEnumerable<(string Name, int Score)> best, bool force)
    {
        var rows = best.ToArray();
        // With nothing to rank, the old ladder stays, even when forced. Unforced, A 50 and B 30
        // turning into A 80 and B 30 changes nothing either, so the scores shown can lag until the
        // names move or the war ends.
        if (rows.Length == 0 || !force && rows.Select(row => row.Name).SequenceEqual(ladder.Keys))
            return;
        NeedUpdateClient = true;
        // Emptied before filling, so that the names are read back in the order of their ranks.
        ladder.Clear();
        foreach (var (name, score) in rows)
            ladder.Add(name, score);
    }

    private void SendUpdateAllPlayer()
    {
        foreach (var player in Players)
            Manager.SendCastleWarsStatus(player.ConnectionId);
    }

    private void WinnerAnnounceEnter()
    {
        Log.Info($"total player register this event: {playerDict.Count}");
        timer = 0;
        Manager.IsCastleWarsEnd = true;
        // The bonus makes the castle's holder the winner here. MaxBy would throw on an empty
        // dictionary of pairs, hence the 0; for players it gives null instead.
        var winner = guildScoreDict.Count == 0 ? 0 : guildScoreDict.MaxBy(guild => guild.Value).Key;
        var mvp = playerDict.Values.MaxBy(player => player.Score);
        var text = TextFormat.Format(mapInfo.guildWinnerMessage, FindGuildName(winner) ?? "", WithoutBonus(guildScoreDict.GetValueOrDefault(winner)))
            + "\n" + TextFormat.Format(mapInfo.playerMvpMessage, mvp?.UserName ?? "", mvp?.Score ?? 0);
        SendSystemAnnounce(text);
        Log.Info(text);
        // Forced, so that points made since the last regular update count for the ranks.
        UpdateLadder(true);
        GiveRewardToParticipatePlayers();
        GiveRewardToGuildWinner();
        GiveRewardToPlayerWinner();
        GiveRewardToSupportPlayers();
        DespawnMonsters();
        UpdateLeaderboard(winner, mvp?.Id ?? "");
    }

    private void GiveRewardToParticipatePlayers()
    {
        foreach (var (_, player) in FindPresent())
            Give(player, IsMainEvent ? mapInfo.participateRewardItem : mapInfo.participateRewardItemUnder120);
    }

    private void GiveRewardToGuildWinner()
    {
        // A guild outside the first three gets index -1, which GiveForRank passes over. The guild
        // is the one a player had when he was registered.
        string[] guilds = [.. GuildLadderDict.Keys.Take(maxGuildWinner)];
        foreach (var (data, player) in FindPresent())
            GiveForRank(player, IsMainEvent ? mapInfo.guildRewardItem : mapInfo.guildRewardItemUnder120, Array.IndexOf(guilds, FindGuildName(data.GuildId)));
    }

    private void GiveRewardToPlayerWinner()
    {
        // Matched by name, because the ladder holds no character ids.
        string[] best = [.. PlayerLadderDict.Keys.Take(maxPlayerWinner)];
        foreach (var (data, player) in FindPresent())
            GiveForRank(player, IsMainEvent ? mapInfo.playerRewardItem : mapInfo.playerRewardItemUnder120, Array.IndexOf(best, data.UserName));
    }

    private void GiveRewardToSupportPlayers()
    {
        foreach (var (_, player) in FindPresent())
        {
            // Comes on top of the rewards for taking part and for rank.
            if (player.EntityTitle == SupportTitle)
                Give(player, IsMainEvent ? mapInfo.SupportRewardItem : mapInfo.SupportRewardItemUnder120);
        }
    }

    // Those who have left get nothing.
    private IEnumerable<(CastleWarsPlayerData Data, BasePlayerCharacterEntity Player)> FindPresent()
    {
        foreach (var data in playerDict.Values)
        {
            if (TryGetPlayer(data.Id, out var player))
                yield return (data, player);
        }
    }

    private static void GiveForRank(BasePlayerCharacterEntity player, ItemAmount[] rewards, int rank)
    {
        // With two rewards set, the third rank gets nothing.
        if (rank >= 0 && rank < rewards.Length)
            Give(player, rewards[rank]);
    }

    /// <summary>
    /// 1,000,040 gives 40, and 40 stays 40.
    /// </summary>
    private static int WithoutBonus(int score) => score >= tempScore ? score - tempScore : score;
}
