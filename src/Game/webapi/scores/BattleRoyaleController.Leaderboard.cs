/*
 * Logs the outcome of a battle royale as comma-separated lines and sends the same records to the
 * score service.
 */
using VYD;

namespace Torvane;

public partial class BattleRoyaleController
{
    private void UpdateLeaderboard(string winnerId)
    {
        Log.Info("Id,Player,Win,Kill");
        // Only the player whose id equals winnerId gets win 1; if none matches, all get 0. The
        // score is sent as the kills.
        PlayerBattleRoyaleRankData[] results =
            [.. playerDict.Values.Select(player =>
                new PlayerBattleRoyaleRankData { id = player.Id, name = player.UserName, win = player.Id == winnerId ? 1 : 0, kill = player.Score })];
        foreach (var result in results)
            Log.Info($"{result.id},{result.name},{result.win},{result.kill}");
        // Success or failure is only logged; nothing here tries again.
        ServerApi.RequestUpdateBattleRoyale(
            results, mapInfo.IsUnder120 ? Under120 : Normal,
            answer => Log.Info($"update leaderboard success: {answer?.type}"),
            message => Log.Error($"update leaderboard failed: {message}"));
    }
}
