namespace Torvane;

public partial class DecreaseGoldDialogAction : BaseNpcDialogAction
{
    public int gold;

    public override Task<bool> IsPass(IPlayerCharacterData player) => Task.FromResult(player.Gold >= gold);

    /// <summary>Another action of the same dialog may have taken it by now.</summary>
    public override Task DoAction(IPlayerCharacterData player)
    {
        if (player.Gold >= gold)
            player.Gold -= gold;
        return Task.CompletedTask;
    }
}
