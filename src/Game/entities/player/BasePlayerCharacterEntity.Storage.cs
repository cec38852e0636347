/*
 * Moves items between the character's bag and the personal storage. For a single stack the client
 * tests the move, sends it, and the server repeats the same test before it changes anything.
 * Moving everything is one request: the server walks through the bag and answers the owner with
 * the number of stacks moved. Putting away requires a safe area on both sides, taking out doesn't.
 */
using Engine.Net;

namespace Torvane;

// The storage that goes with the character. Things are put away only where it's safe; they can be taken out anywhere.
public abstract partial class BasePlayerCharacterEntity
{
    /// <summary>
    /// Passed as the target index where no particular slot is asked for.
    /// </summary>
    private const int AnyPlace = -1;

    private static readonly RemoteCall<BasePlayerCharacterEntity, int, int> moveItemToStorage =
        new(Sender.CanMoveItem, (player, index, amount) => player.MoveItemToStorage(index, amount));

    private static readonly RemoteCall<BasePlayerCharacterEntity, int, int> pickItemFromStorage =
        new(Sender.CanMoveItem, (player, index, amount) => player.PickItemFromStorage(index, amount));

    private static readonly RemoteCall<BasePlayerCharacterEntity, int> responseMoveAllItemToStorage =
        new(CallTarget.Owner, (player, movedItemCount) => player.ResponseMoveAllItemToStorage(movedItemCount));

    /// <summary>
    /// A refused request is answered too, with 0 moved, so the client gets a reply either way.
    /// </summary>
    private static readonly RemoteCall<BasePlayerCharacterEntity, bool> requestMoveAllItemToStorage =
        new(Sender.CanMoveItem, (player, ignoreMoveUsableItem) => player.RequestMoveAllItemToStorage(ignoreMoveUsableItem))
        {
            Refused = player => responseMoveAllItemToStorage.Send((BasePlayerCharacterEntity)player, 0),
        };

    private static Storage PersonalStorage => GameInstance.Singleton.playerStorage;

    public void CallMoveItemToStorage(int index, int amount)
    {
        if (IsInSafeArea && CanMoveToStorage(index, amount) && !BasePlayerCharacterController.Refuses(this))
            moveItemToStorage.Send(this, index, amount);
    }

    public void CallPickItemFromStorage(int index, int amount)
    {
        if (CanPickFromStorage(index, amount) && !BasePlayerCharacterController.Refuses(this))
            pickItemFromStorage.Send(this, index, amount);
    }

    /// <summary>The whole stack must fit, also if only a part is moved.</summary>
    public bool CanMoveToStorage(int index, int amount) =>
        Holds(nonEquipItems, index, amount)
        && !nonEquipItems[index].GetItem()!.restrictStorage
        && !storageItems.IncreasingItemsWillOverwhelming(
            nonEquipItems[index].dataId, nonEquipItems[index].amount, false, 0, 0, PersonalStorage.slotLimit > 0, PersonalStorage.slotLimit);

    /// <summary>
    /// Here only the asked amount must fit. With 10 taken from a stack of 50 the bag needs room for
    /// 10, whereas CanMoveToStorage would ask room for all 50.
    /// </summary>
    public bool CanPickFromStorage(int index, int amount) =>
        Holds(storageItems, index, amount)
        && !nonEquipItems.IncreasingItemsWillOverwhelming(
            storageItems[index].dataId, amount, false, 0, 0, CurrentGameInstance.IsLimitInventorySlot, CachedData.LimitItemSlot);

    protected virtual void MoveItemToStorage(int index, int amount)
    {
        // Tested again because the bag, the storage and the player's place may have changed since
        // the client asked.
        if (IsInSafeArea && CanMoveToStorage(index, amount))
            PutAway(index, amount);
    }

    protected virtual void PickItemFromStorage(int index, int amount)
    {
        if (CanPickFromStorage(index, amount))
            this.MoveItemFromStorage(
                new StorageId(StorageType.Player, Id), PersonalStorage.slotLimit > 0, PersonalStorage.slotLimit, storageItems, index, amount,
                InventoryType.NonEquipItems, AnyPlace, 0, out _);
    }

    protected virtual void RequestMoveAllItemToStorage(bool ignoreMoveUsableItem)
    {
        var moved = 0;
        // From the end, because what is gone may leave no gap.
        for (var i = nonEquipItems.Count - 1; i >= 0 && IsInSafeArea; i--)
        {
            // The usable items stay behind only when the flag is set; empty slots are passed over
            // in either case.
            if (nonEquipItems[i] is not { } item || item.IsEmptySlot() || ignoreMoveUsableItem && item.GetUsableItem() is not null)
                continue;
            // A stack that doesn't fit is skipped without ending the loop, since another may still
            // find room. The count is of stacks, not pieces: three stacks of 20 give 3.
            if (CanMoveToStorage(i, item.amount) && PutAway(i, item.amount))
                moved++;
        }
        responseMoveAllItemToStorage.Send(this, moved);
    }

    /// <summary>
    /// The index is tested before the list is read, so the order of these conditions matters. Of a
    /// stack of 5, amounts 1 to 5 pass, while 0 and 6 fail.
    /// </summary>
    private static bool Holds(IList<CharacterItem> items, int index, int amount) =>
        index >= 0 && index < items.Count && amount > 0 && !items[index].IsEmptySlot() && items[index].amount >= amount;

    private bool PutAway(int index, int amount) =>
        this.MoveItemToStorage(
            new StorageId(StorageType.Player, Id), false, 0, PersonalStorage.slotLimit > 0, PersonalStorage.slotLimit, storageItems, AnyPlace,
            InventoryType.NonEquipItems, index, amount, 0, out _, out _);
}
