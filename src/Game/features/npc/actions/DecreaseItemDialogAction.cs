/*
 * Takes items as the price of reaching a dialog: IsPass tells the player why he can't pay, and
 * DoAction takes them.
 */
namespace Torvane;

public partial class DecreaseItemDialogAction : BaseNpcDialogAction
{
    public ItemAmount[] itemAmounts = [];

    public override Task<bool> IsPass(IPlayerCharacterData player)
    {
        var hasAll = player.HasEnoughNonEquipItemAmounts(itemAmounts, out var message, out _);
        Tell(player, message);
        return Task.FromResult(hasAll);
    }

    /// <summary>Another action of the same dialog may have taken them by now.</summary>
    public override Task DoAction(IPlayerCharacterData player)
    {
        // Either the whole set goes or nothing does.
        if (player.HasEnoughNonEquipItemAmounts(itemAmounts, out _, out _))
            player.DecreaseItems(itemAmounts);
        player.FillEmptySlots();
        return Task.CompletedTask;
    }
}
