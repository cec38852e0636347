using VYD;

namespace Torvane;

// The ladders, the winners, and what they get.
public partial class CastleWarsController
{
    private const int MaxLadder = 5;
    private const int MaxWinner = 3;
    private const string SupportTitle = "Cleric";

    private void UpdateLadder(bool force)
    {
        if (playerDict.Count == 0)
            return;
        UpdateGuildLadder(force);
        UpdatePlayerLadder(force);
        if (!force && !NeedUpdateClient)
            return;
        NeedUpdateClient = false;
        SendUpdateAllPlayer();
    }

    private void UpdateGuildLadder(bool force)
    {
        var best = new List<(string, int)>();
        foreach (var (id, score) in guildScoreDict.Where(guild => guild.Value != 0).OrderByDescending(guild => guild.Value))
        {
            if (FindGuildName(id) is { } name)
                best.Add((name, WithoutBonus(score)));
            else
                Log.Error($"CastleWarsController:UpdateGuildLadder can't find guild id {id}.");
        }
        Replace(GuildLadderDict, best, force);
    }

    private void UpdatePlayerLadder(bool force) => Replace(
        PlayerLadderDict, playerDict.Values.Where(player => player.Score != 0).OrderByDescending(player => player.Score).Select(player => (player.UserName, player.Score)), force);

    // Clients hear of it when the names have changed; scores alone can wait.
    private void Replace(Dictionary<string, int> ladder, IEnumerable<(string Name, int Score)> best, bool force)
    {
        var rows = best.DistinctBy(row => row.Name).Take(MaxLadder).ToArray();
        if (rows.Length == 0 || !force && rows.Select(row => row.Name).SequenceEqual(ladder.Keys))
            return;
        NeedUpdateClient = true;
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
        var winner = guildScoreDict.Count == 0 ? 0 : guildScoreDict.MaxBy(guild => guild.Value).Key;
        var mvp = playerDict.Values.MaxBy(player => player.Score);
        var text = TextFormat.Format(mapInfo.guildWinnerMessage, FindGuildName(winner) ?? "", WithoutBonus(guildScoreDict.GetValueOrDefault(winner)))
            + "\n" + TextFormat.Format(mapInfo.playerMvpMessage, mvp?.UserName ?? "", mvp?.Score ?? 0);
        Announce(text);
        Log.Info(text);
        UpdateLadder(true);
        GiveRewards();
        DespawnMonsters();
        UpdateLeaderboard(winner, mvp?.Id ?? "");
    }

    // Those who have left get nothing.
    private void GiveRewards()
    {
        var isMain = gameMode == CastleWar.Main;
        var participation = isMain ? mapInfo.participateRewardItem : mapInfo.participateRewardItemUnder120;
        var support = isMain ? mapInfo.SupportRewardItem : mapInfo.SupportRewardItemUnder120;
        var forGuilds = isMain ? mapInfo.guildRewardItem : mapInfo.guildRewardItemUnder120;
        var forPlayers = isMain ? mapInfo.playerRewardItem : mapInfo.playerRewardItemUnder120;
        string[] guilds = [.. GuildLadderDict.Keys.Take(MaxWinner)];
        string[] best = [.. PlayerLadderDict.Keys.Take(MaxWinner)];
        foreach (var data in playerDict.Values)
        {
            if (!TryGetPlayer(data.Id, out var player))
                continue;
            Give(player, participation);
            GiveForRank(player, forGuilds, Array.IndexOf(guilds, FindGuildName(data.GuildId)));
            GiveForRank(player, forPlayers, Array.IndexOf(best, data.UserName));
            if (player.EntityTitle == SupportTitle)
                Give(player, support);
        }
    }

    private static void GiveForRank(BasePlayerCharacterEntity player, ItemAmount[] rewards, int rank)
    {
        if (rank >= 0 && rank < rewards.Length)
            Give(player, rewards[rank]);
    }

    private void UpdateLeaderboard(int winner, string mvp)
    {
        GuildWarsRankData[] guilds =
        [
            .. from guild in guildScoreDict
            where guild.Value > 0 && FindGuildName(guild.Key) is not null
            select new GuildWarsRankData { guildid = $"{guild.Key}", guildname = FindGuildName(guild.Key), win = guild.Key == winner ? 1 : 0, score = WithoutBonus(guild.Value) },
        ];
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
        ServerApi.RequestUpdateGuildWars(
            guilds, (int)gameMode, answer => Log.Info($"update guild leaderboard success: {answer?.type}"), message => Log.Error($"update guild leaderboard failed: {message}"));
        ServerApi.RequestUpdatePlayerGuildWars(
            players, (int)gameMode, answer => Log.Info($"update player leaderboard success: {answer?.type}"), message => Log.Error($"update player leaderboard failed: {message}"));
    }

    private static int WithoutBonus(int score) => score >= OwnerBonus ? score - OwnerBonus : score;
}
