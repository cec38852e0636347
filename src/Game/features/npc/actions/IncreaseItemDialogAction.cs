/*
 * Gives items to whoever reaches the dialog, provided that IsPass finds room for them.
 */
namespace Torvane;

public partial class IncreaseItemDialogAction : BaseNpcDialogAction
{
    public ItemAmount[] itemAmounts = [];

    public override Task<bool> IsPass(IPlayerCharacterData player)
    {
        var hasRoom = !player.IncreasingItemsWillOverwhelming(itemAmounts);
        if (!hasRoom)
            Tell(player, UITextKeys.UI_ERROR_WILL_OVERWHELMING);
        return Task.FromResult(hasRoom);
    }

    /// <summary>
    /// Doesn't look for room again, but relies on IsPass having been asked first.
    /// </summary>
    public override Task DoAction(IPlayerCharacterData player)
    {
        player.IncreaseItems(itemAmounts);
        return Task.CompletedTask;
    }
}
