/*
 * Gives gold to whoever reaches the dialog, and so never holds a player back in IsPass.
 */
namespace Torvane;

public partial class IncreaseGoldDialogAction : BaseNpcDialogAction
{
    public int gold;

    public override Task<bool> IsPass(IPlayerCharacterData player) => Task.FromResult(true);

    public override Task DoAction(IPlayerCharacterData player)
    {
        player.Gold = player.Gold.Increase(gold);
        return Task.CompletedTask;
    }
}
