/*
 * Handles the clicks on an item entry: wear, use, drop, sell, store, pick up and put into a stall.
 * Each handler first checks that the item lies where the action makes sense. Those that need an
 * amount mostly go through AskAmount, which asks the player and calls the action with the answer.
 * Since the entry can change while the question is open, Remember notes the item at the click and
 * finds its index again when the answer comes.
 */
using Brevant;

namespace Torvane;

// What the player can do with it. Everything is asked of the server; the lists fill the entry anew when it has been done.
public partial class UICharacterItem
{
    /// <summary>
    /// Exists also rules out an entity that has been destroyed but is still referenced, so callers
    /// need only check for null.
    /// </summary>
    private static BasePlayerCharacterEntity? Player => GameInstance.PlayingCharacterEntity is { } player && player.Exists() ? player : null;

    private static IClientInventoryHandlers? Inventory => GameInstance.ClientInventoryHandlers;

    public void OnClickEquip()
    {
        if (!IsInOwnBag || GameInstance.PlayingCharacter is not { } player)
            return;
        GiveUpChoice();
        Inventory?.RequestEquipItem(
            player, IndexOfData, player.EquipWeaponSet, ClientInventoryActions.ResponseEquipArmor, ClientInventoryActions.ResponseEquipWeapon);
    }

    public void OnClickUnEquip()
    {
        // What lies in the bag isn't worn, so there is nothing to take off.
        if (!IsOwningCharacter() || InventoryType == InventoryType.NonEquipItems)
            return;
        GiveUpChoice();
        Inventory?.RequestUnEquipItem(
            InventoryType, IndexOfData, CharacterItem.equipSlotIndex, -1,
            ClientInventoryActions.ResponseUnEquipArmor, ClientInventoryActions.ResponseUnEquipWeapon);
    }

    public void OnClickUse()
    {
        if (!IsOwningCharacter())
            return;
        GiveUpChoice();
        UICharacterHotkeys.SetupAndUseOtherHotkey(HotkeyType.Item, CharacterItem.id);
        ItemBluePrintPopup.Instance?.Close();
    }

    public void OnClickDrop()
    {
        if (!IsOwningCharacter() || Player is null || CharacterItem.IsEmptySlot())
            return;
        // Only a clear no stops it here; if Item is null, the question is asked all the same.
        if (Item?.CanDrop() == false)
        {
            ClientGenericActions.ClientReceiveGameMessage(UITextKeys.UI_ERROR_ITEM_DROPPING_RESTRICTED);
            return;
        }
        switch (GameInstance.Singleton.playerDropItemMode)
        {
            case PlayerDropItemMode.DropOnGround:
                AskAmount(UITextKeys.UI_DROP_ITEM, UITextKeys.UI_DROP_ITEM_DESCRIPTION, Drop);
                break;
            // A single piece needs no amount, only a confirmation, and then 1 is passed. The case
            // below takes larger stacks.
            case PlayerDropItemMode.DestroyItem when CharacterItem.amount == 1:
                // Has to run before the dialog opens. Inside the callback it would note whatever
                // the entry shows by then.
                var drop = Remember(Drop);
                UISceneGlobal.Singleton?.ShowDangerDialog(
                    Text(UITextKeys.UI_DESTROY_ITEM), Text(UITextKeys.UI_DESTROY_ITEM_DESCRIPTION), Text(UITextKeys.UI_DESTROY_ITEM), () => drop(1));
                break;
            case PlayerDropItemMode.DestroyItem:
                AskAmount(UITextKeys.UI_DESTROY_ITEM, UITextKeys.UI_DESTROY_ITEM_DESCRIPTION, Drop);
                break;
        }

        // Static, so it can't use this entry by mistake. The player is looked up when the answer
        // comes.
        static void Drop(int index, int amount) => Player?.CallServerDropItem(index, amount);
    }

    public void OnClickSell()
    {
        if (!IsInOwnBag)
            return;
        // Copied for AskHowMany, which may run only after the dialog, when the entry could show
        // another item.
        var (item, most) = (Item, CharacterItem.amount);
        var sell = Remember((index, amount) =>
            Inventory?.RequestSellItem(new() { index = index, amount = amount }, ClientInventoryActions.ResponseSellItem));
        // Of several, how many is asked anyway, with what they bring.
        if (most > 1 && item is { SellPrice: > 0 })
        {
            AskHowMany();
            return;
        }
        UISceneGlobal.Singleton?.ShowDangerDialog(
            LocalizeManager.Instance.GetText("TEXT_CONFIRM_SALE"), SaleQuestion(), LocalizeManager.Instance.GetText("TEXT_CONFIRM_SALE"), AskHowMany);

        void AskHowMany() => AmountQuestion.Ask(UITextKeys.UI_SELL_ITEM, UITextKeys.UI_SELL_ITEM_DESCRIPTION, item, most, most, sell, item?.SellPrice ?? 0);
    }

    // Some things are taken, but nobody pays for them.
    private string SaleQuestion()
    {
        var price = Item?.SellPrice ?? 0;
        var question = LocalizeManager.Instance.GetText(price <= 0 ? "TEXT_GIVE_AWAY" : "TEXT_ARE_YOU_SURE_SALE");
        var wanted = WantedThings.Find(Item);
        // The line about what the item is wanted for is added only if some of it is wanted.
        return TextFormat.Format(question, Item is null ? "" : AmountQuestion.NameOf(Item), TextFormat.Number(price, "N0"))
            + (wanted.Amount > 0 ? "\n" + wanted.Line : "");
    }

    public void OnClickMoveToStorage() => OnClickMoveToStorage(-1);

    public void OnClickMoveToStorage(int storageItemIndex)
    {
        if (IsInOwnBag)
            AskAmount(UITextKeys.UI_MOVE_ITEM_TO_STORAGE, UITextKeys.UI_MOVE_ITEM_TO_STORAGE_DESCRIPTION,
                (index, amount) => OpenedStorage.Put(index, amount, storageItemIndex), () => OpenedStorage.IsShown);
    }

    public void OnClickMoveFromStorage() =>
        OnClickMoveFromStorage(InventoryType.NonEquipItems, Character is IPlayerCharacterData player ? player.EquipWeaponSet : (byte)0, -1);

    /// <summary>
    /// A drop on an equipment slot calls this with that slot as the target. The source index isn't
    /// passed in: Remember finds it among the items of the opened storage.
    /// </summary>
    public void OnClickMoveFromStorage(InventoryType inventoryType, byte equipSlotIndex, int inventoryItemIndex)
    {
        if (IsOwningCharacter() && InventoryType == InventoryType.StorageItems)
            AskAmount(UITextKeys.UI_MOVE_ITEM_FROM_STORAGE, UITextKeys.UI_MOVE_ITEM_FROM_STORAGE_DESCRIPTION,
                (index, amount) => OpenedStorage.Take(index, amount, inventoryType, equipSlotIndex, inventoryItemIndex), () => OpenedStorage.IsShown);
    }

    public void OnClickPickUpFromContainer()
    {
        if (IsOwningCharacter() && InventoryType == InventoryType.ItemsContainer)
            AskAmount(UITextKeys.UI_MOVE_ITEM_FROM_ITEMS_CONTAINER, UITextKeys.UI_MOVE_ITEM_FROM_ITEMS_CONTAINER_DESCRIPTION, (index, amount) =>
            {
                // Looked up when the answer comes, because the container may be gone by then; in
                // that case nothing is sent.
                if (GameInstance.ItemsContainerUIVisibilityManager?.ItemsContainerEntity is { } container && container.Exists())
                    Player?.CallServerPickupItemFromContainer(container.ObjectId, index, amount);
            }, () => GameInstance.ItemsContainerUIVisibilityManager?.IsItemsContainerDialogVisible() == true);
    }

    /// <summary>Puts it into the stall that the player is about to open.</summary>
    public void OnClickAddVendingItem()
    {
        if (IsInOwnBag)
            AskAmount(UITextKeys.UI_PUT_VENDING_ITEM_AMOUNT, UITextKeys.UI_PUT_VENDING_ITEM_AMOUNT_DESCRIPTION, (index, amount) =>
            {
                // Remember has just found this index in the bag, so it can be turned back into an
                // id here. The stall is told the id, not the place.
                if (Player is { } player)
                    Scenes.FindFirst<UIStartVending>()?.AddItem(player.NonEquipItems[index].id, amount, 0);
            });
    }

    public void OnClickRemoveVendingItem() => Scenes.FindFirst<UIStartVending>()?.RemoveItem(IndexOfData);

    /// <summary>Buys it from the stall that shows it.</summary>
    public void OnClickBuyVendingItem() => GetInParent<UIVendingItem>()?.OnClickBuy();

    private static string Text(UITextKeys key) => LanguageManager.GetText(key.ToString());

    private void GiveUpChoice() => selectionManager?.DeselectSelectedUI();

    private void AskAmount(UITextKeys title, UITextKeys description, Action<int, int> act, Func<bool>? isStillAsked = null) =>
        AmountQuestion.Ask(title, description, Item, CharacterItem.amount, CharacterItem.amount, Remember(act), isStillAsked: isStillAsked);

    // The entry may show something else by the time the player has answered.
    private Action<int> Remember(Action<int, int> act)
    {
        // Read at the click, not at the answer. The id is what finds the item again; the index is
        // used as it is only for containers.
        var (id, inventoryType, index) = (CharacterItem.id, InventoryType, IndexOfData);
        return amount =>
        {
            GiveUpChoice();
            // The choice is given up even when the player answers with nothing.
            if (amount < 1)
                return;
            if (inventoryType == InventoryType.ItemsContainer)
            {
                act(index, amount); // only the server knows what is still in it
                return;
            }
            // Whatever doesn't come from storage is looked for in the bag. If there is no list,
            // the loop doesn't run and nothing happens.
            var items = inventoryType == InventoryType.StorageItems ? OpenedStorage.Items : GameInstance.PlayingCharacter?.NonEquipItems;
            for (var i = 0; i < items?.Count; i++)
            {
                if (items[i].id == id)
                {
                    // The stack may have moved or shrunk meanwhile: if 10 were asked for at index
                    // 4 and the item now lies at index 2 with 6 left, this calls act(2, 6). If the
                    // id is gone, nothing is sent.
                    act(i, Math.Min(amount, items[i].amount));
                    return;
                }
            }
        };
    }
}
