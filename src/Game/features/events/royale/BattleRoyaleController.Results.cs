/*
 * Counts kills, ranks the players and hands out rewards. AddKill raises a score and sets
 * scoreChanged; the war states then call UpdateLadderIfChanged, which rebuilds the ladder in
 * GameData and tells the clients. WinnerAnnounceEnter ends the match by rewarding those who are
 * left and choosing one winner. Each reward goes through GiveReward, which gives it twice while
 * isExtra is set.
 */
namespace Torvane;

// Kills, the ladder, and what is given for all of it.
public partial class BattleRoyaleController
{
    private const int Normal = 1;
    private const int Under120 = 2;

    private bool scoreChanged;

    public void AddKill(EntityInfo killer)
    {
        scoreChanged = true;
        if (!playerDict.TryGetValue(killer.Id, out var data))
            return;
        data.Score++;
        GiveRewardToKiller(killer.Id);
    }

    private void GiveRewardToKiller(string id) => GiveReward(id, mapInfo.killRewardItem);

    private void GiveRewardToParticipatePlayers(string id) => GiveReward(id, mapInfo.participateRewardItem);

    private void GiveRewardToWinner(string id) => GiveReward(id, mapInfo.winRewardItem);

    private void GiveReward(string id, ItemAmount reward)
    {
        // Somebody who is no longer on this server gets nothing.
        if (TryGetPlayer(id, out var player))
            Give(player, reward, isExtra);
    }

    private void UpdateLadderIfChanged()
    {
        // Several kills between two updates cost one rebuild.
        if (!scoreChanged)
            return;
        scoreChanged = false;
        UpdateLadder();
    }

    private void UpdateLadder()
    {
        UpdatePlayerLadder();
        if (NeedUpdateClient && playerDict.Count > 0)
            Tell(BattleRoyaleMessage.UpdateLadder);
    }

    private void UpdatePlayerLadder()
    {
        // Scores of 4, 2 and 0 give two rows, as nobody is listed without a kill.
        BattleRoyalePlayerData[] best =
            [.. playerDict.Values.Where(player => player.Score > 0).OrderByDescending(player => player.Score).Take(MaxPlayerLadder)];
        if (best.Length == 0)
            return;
        NeedUpdateClient = true;
        GameData.PlayerLadderDict.Clear();
        // Names are the keys: of two players with the same name the better one stays, because he
        // comes first.
        foreach (var player in best)
            GameData.PlayerLadderDict.TryAdd(player.UserName, player.Score);
    }

    /// <summary>
    /// The living go before the dead: a survivor with 1 kill wins over a fallen player with 6.
    /// </summary>
    private void WinnerAnnounceEnter()
    {
        Log.Info($"total player register this event: {playerDict.Count}");
        timer = 0;
        // Set before the rewards, so that RemovePlayer doesn't give the one for taking part a
        // second time.
        IsEnd = true;
        foreach (var id in alivePlayerList)
        {
            GiveRewardToParticipatePlayers(id);
            if (TryGetPlayer(id, out var player))
                player.RemoveBuff();
        }
        // Of those who are left, or of all if nobody is.
        var winner = playerDict.Values.Where(player => alivePlayerList.Contains(player.Id)).MaxBy(player => player.Score)
            ?? playerDict.Values.MaxBy(player => player.Score);
        // Happens only if nobody was registered.
        if (winner is null)
            return;
        var text = TextFormat.Format(mapInfo.WinnerMessage, winner.UserName, winner.Score);
        SendSystemAnnounce(text);
        Log.Info(text);
        GiveRewardToWinner(winner.Id);
        UpdateLeaderboard(winner.Id);
    }
}
