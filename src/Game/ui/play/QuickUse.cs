/*
 * Turns a right click or a double click on an item slot into one action that fits the item and the
 * windows open at that moment. FindDeed alone makes the choice; OnPointerClick carries it out, and
 * PointedDeed turns the same choice into a text key, so the word shown and the click follow the
 * same rules. The slot under the pointer is shared by all slots, while the click times belong to
 * each slot.
 */
using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>The right button, or a double click, does with an item what comes first to mind.</summary>
public sealed class QuickUse : Component, IPointerClick, IPointerEnter, IPointerExit
{
    private const double DoubleClickSeconds = 0.5;

    /// <summary>
    /// Set on entering and cleared on leaving; PointedDeed also checks that it is still running, so
    /// a slot switched off under the pointer names nothing.
    /// </summary>
    private static QuickUse? pointed;

    /// <summary>
    /// The minimum stands for no earlier click: the time since then is far above the limit.
    /// </summary>
    private double clickedAt = double.MinValue;
    private double equippedAt = double.MinValue;

    private enum Deed
    {
        None,
        Offer,
        TakeBack,
        Sell,
        PutInStall,
        Store,
        PutOn,
        Use,
        SetGem,
        TakeOff,
        KeepOn,
        TakeOut,
        PickUp,
        Explain,
    }

    /// <summary>The key of the word for what it would do where the pointer is; empty if nothing.</summary>
    public static string PointedDeed => pointed is { IsRunning: true } slot ? KeyOf(slot.FindDeed()) : "";

    public void OnPointerEnter(PointerEvent pointer) => pointed = this;

    public void OnPointerExit(PointerEvent pointer)
    {
        // Another slot may have been entered before this one is left, and its claim must stay.
        if (pointed == this)
            pointed = null;
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (Get<UICharacterItem>() is not { Item: not null } item)
            return;
        var isSecond = Time.UnscaledNow - clickedAt < DoubleClickSeconds;
        // A finished pair is forgotten, so a third quick click starts a new pair. With left clicks
        // at 0, 0.3 and 0.6 seconds only the one at 0.3 acts.
        clickedAt = isSecond ? double.MinValue : Time.UnscaledNow;
        if (!isSecond && pointer.Button != MouseButton.Right)
            return;
        // Chosen anew at the click, since a window may have opened or closed since the word was
        // last shown.
        var deed = FindDeed();
        UICharacterItem.ClosePopup();
        var (index, amount) = (item.IndexOfData, item.CharacterItem.amount);
        switch (deed)
        {
            case Deed.Offer:
                item.OnClickSetDealingItem();
                break;
            case Deed.TakeBack:
                // An amount of 0 takes the item out of the deal.
                GameInstance.PlayingCharacterEntity?.Dealing.CallServerSetDealingItem(item.CharacterItem.id, 0);
                break;
            case Deed.Sell:
                item.OnClickSell();
                break;
            case Deed.PutInStall:
                item.OnClickAddVendingItem();
                break;
            case Deed.Store:
                OpenedStorage.Put(index, amount);
                break;
            case Deed.PutOn:
                // What was worn lies here now. Whoever has clicked once too often doesn't want it back.
                if (Time.UnscaledNow - equippedAt < DoubleClickSeconds)
                    break;
                equippedAt = Time.UnscaledNow;
                item.OnClickEquip();
                break;
            case Deed.Use:
                item.OnClickUse();
                break;
            case Deed.SetGem:
                item.OnClickSetEnhanceSocketItem();
                break;
            case Deed.TakeOff:
                item.OnClickUnEquip();
                break;
            case Deed.KeepOn:
                ClientGenericActions.Tell(LocalizeManager.Instance.GetText("TEXT_WORN_IN_TRADE"));
                break;
            case Deed.TakeOut:
                OpenedStorage.Take(index, amount);
                break;
            case Deed.PickUp:
                if (GameInstance.ItemsContainerUIVisibilityManager?.ItemsContainerEntity is { } container)
                    GameInstance.PlayingCharacterEntity?.CallServerPickupItemFromContainer(container.ObjectId, index, amount);
                break;
            // Must stand before the plain Explain, which would otherwise take ammunition too.
            case Deed.Explain when item.AmmoItem is not null:
                ArrowsForBow.Answer(item.Item);
                break;
            case Deed.Explain:
                ItemDetailPopup.Open(item.Item).Forget();
                break;
        }
    }

    /// <summary>
    /// KeepOn has no word because nothing would happen to the item, though a click still tells why.
    /// Use and SetGem share the last arm, and so would a new deed without an arm of its own.
    /// </summary>
    private static string KeyOf(Deed deed) => deed switch
    {
        Deed.None or Deed.KeepOn => "",
        Deed.Sell => "TEXT_CONFIRM_SALE",
        Deed.PutInStall => "TEXT_PUT_IN_STALL",
        Deed.Offer => "TEXT_OFFER",
        Deed.Store => "TEXT_PUT_AWAY",
        Deed.PutOn => "TEXT_PUT_ON",
        Deed.TakeOff => "TEXT_TAKE_OFF",
        Deed.Explain => "TEXT_GOOD_FOR",
        Deed.TakeBack or Deed.TakeOut or Deed.PickUp => "TEXT_TAKE",
        _ => "TEXT_USE",
    };

    private Deed FindDeed()
    {
        if (Get<UICharacterItem>() is not { Item: not null } item)
            return Deed.None;
        // The first arm that matches wins, so the order is the rule: for carried items an open
        // trade, stall, storage or shop comes before what the item itself is for. A sword is thus
        // offered in a trade, sold in a shop, and put on only when none of these is open. In a
        // trade a negative index marks what is already offered, which is taken back.
        return item.InventoryType switch
        {
            InventoryType.NonEquipItems when TradePopup.Instance is not null => item.IndexOfData >= 0 ? Deed.Offer : Deed.TakeBack,
            InventoryType.NonEquipItems when GameInstance.ItemUIVisibilityManager?.IsStartVendingDialogVisible() == true => Deed.PutInStall,
            InventoryType.NonEquipItems when OpenedStorage.CanPut => Deed.Store,
            InventoryType.NonEquipItems when NpcDialogPopup.Instance is { IsShopOpen: true } => item.Item.restrictSelling ? Deed.Explain : Deed.Sell,
            InventoryType.NonEquipItems when item.EquipmentItem is not null => Deed.PutOn,
            InventoryType.NonEquipItems when item.UsableItem is not null => Deed.Use,
            InventoryType.NonEquipItems when item.SocketEnhancerItem is not null => Deed.SetGem,
            InventoryType.NonEquipItems => Deed.Explain,
            InventoryType.EquipItems or InventoryType.EquipWeaponRight or InventoryType.EquipWeaponLeft => TradePopup.Instance is null ? Deed.TakeOff : Deed.KeepOn,
            InventoryType.StorageItems => Deed.TakeOut,
            InventoryType.ItemsContainer => Deed.PickUp,
            _ => Deed.None,
        };
    }
}
