/*
 * Passes the safe area warning to the status panel, for the playing character alone and not on a
 * server.
 */
namespace Torvane;

public partial class BattleRoyaleSafeAreaController
{
    private static void Warn(BasePlayerCharacterEntity player, bool isOutside)
    {
        if (BaseGameNetworkManager.Singleton is { IsServer: false } && player == GameInstance.PlayingCharacterEntity)
            UIBattleRoyaleStatus.Instance?.ShowWarningPanel(isOutside);
    }
}
