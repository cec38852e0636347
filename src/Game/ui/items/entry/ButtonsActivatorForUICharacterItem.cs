/*
 * Decides which action buttons an item entry shows. Init hooks the handlers to the entry's events
 * and then forces an update. The handlers for where an item lies hide all buttons first and then
 * show those that fit; most handlers for panels only switch a button or two on top of that.
 * Visibility changes go through Set, which also lets KeepOneMain decide anew whether Equip and Use
 * look plain. For potions, the reason why Use is refused is looked up again on each frame.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>Shows the buttons that fit an item, and hides the others.</summary>
public partial class ButtonsActivatorForUICharacterItem : Component
{
    public Button? buttonEquip;
    public Button? buttonUnEquip;
    public Button? buttonUse;
    public Button? buttonRefine;
    public Button? buttonDismantle;
    public Button? buttonRepair;
    public Button? buttonSocketEnhance;
    public Button? buttonSell;
    public Button? buttonOffer;
    public Button? buttonMoveToStorage;
    public Button? buttonMoveFromStorage;
    public Button? buttonDrop;
    public Button? buttonPickUpFromContainer;
    public Button? buttonAddVendingItem;

    private UICharacterItem? ui;
    /// <summary>
    /// The last reason and wait shown on the Use button, so that TellWhyUnused rewrites it only
    /// when one of them changes.
    /// </summary>
    private (UITextKeys Why, int Seconds) toldWhyUnused;

    private static GameInstance Game => GameInstance.Singleton;

    private BaseItem? Item => ui?.Item;

    /// <summary>
    /// Only equipment counts, and its refine table needs at least two levels: a table with a single
    /// one is treated like none.
    /// </summary>
    private bool IsRefinable => ui?.EquipmentItem is not null && Item?.itemRefine is { Levels.Length: > 1 };

    private bool IsSocketable => ui?.EquipmentItem is { MaxSocket: > 0 };

    /// <summary>
    /// One kind of return is enough, be it currencies, gold or items. Without an item it is false.
    /// </summary>
    private bool IsDismantlable =>
        Item is { } item && (item.dismantleReturnCurrencies.Length > 0 || item.dismantleReturnGold > 0 || item.dismantleReturnItems.Length > 0);

    public void Init(UICharacterItem entry)
    {
        ui = entry;
        entry.onSetEquippedData.AddOnce(OnSetEquippedData);
        entry.onSetUnEquippedData.AddOnce(OnSetUnEquippedData);
        entry.onSetUnEquippableData.AddOnce(OnSetUnEquippableData);
        entry.onSetUsableData.AddOnce(OnSetUsableData);
        entry.onSetStorageItemData.AddOnce(OnSetStorageItemData);
        entry.onSetItemsContainerItemData.AddOnce(OnSetItemsContainerItemData);
        entry.onSetUnknowSourceData.AddOnce(OnSetUnknowSourceData);
        entry.onRefineItemDialogAppear.AddOnce(OnRefineItemDialogAppear);
        entry.onRefineItemDialogDisappear.AddOnce(OnRefineItemDialogDisappear);
        entry.onDismantleItemDialogAppear.AddOnce(OnDismantleItemDialogAppear);
        entry.onDismantleItemDialogDisappear.AddOnce(OnDismantleItemDialogDisappear);
        entry.onRepairItemDialogAppear.AddOnce(OnRepairItemDialogAppear);
        entry.onRepairItemDialogDisappear.AddOnce(OnRepairItemDialogDisappear);
        entry.onNpcSellItemDialogAppear.AddOnce(OnNpcSellItemDialogAppear);
        entry.onNpcSellItemDialogDisappear.AddOnce(OnNpcSellItemDialogDisappear);
        entry.onStorageDialogAppear.AddOnce(OnStorageDialogAppear);
        entry.onStorageDialogDisappear.AddOnce(OnStorageDialogDisappear);
        entry.onEnterDealingState.AddOnce(OnEnterDealingState);
        entry.onExitDealingState.AddOnce(OnExitDealingState);
        entry.onStartVendingDialogAppear.AddOnce(OnStartVendingDialogAppear);
        entry.onStartVendingDialogDisappear.AddOnce(OnStartVendingDialogDisappear);
        // Comes last, so that the handlers are already there when the update raises the events,
        // and the buttons fit from the start.
        entry.ForceUpdate();
    }

    /// <summary>
    /// Only swaps the entry that the handlers read from. It subscribes to nothing and redraws
    /// nothing, so the buttons stay as they are until a handler runs.
    /// </summary>
    public void SetItem(UICharacterItem entry) => ui = entry;

    // A wound comes or heals while one reads.
    protected override void OnFrame()
    {
        // Other items get their reason only when OfferToUse runs. For a potion this is cheap
        // enough for each frame, as TellWhyUnused stops early while nothing has changed.
        if (Item is PotionItem)
            TellWhyUnused();
    }

    public void DeactivateAllButtons()
    {
        Button?[] all =
        [
            buttonEquip, buttonUnEquip, buttonUse, buttonRefine, buttonDismantle, buttonRepair, buttonSocketEnhance, buttonSell, buttonOffer,
            buttonMoveToStorage, buttonMoveFromStorage, buttonDrop, buttonPickUpFromContainer, buttonAddVendingItem,
        ];
        foreach (var button in all)
            Set(button, false);
    }

    /// <summary>
    /// Doesn't call ShowEnds, so what is worn can't be dropped or dismantled from here; it has to
    /// be taken off first.
    /// </summary>
    public void OnSetEquippedData()
    {
        DeactivateAllButtons();
        Set(buttonUnEquip, true);
        ShowServices();
    }

    public void OnSetUnEquippedData()
    {
        DeactivateAllButtons();
        OfferToWear(true);
        ShowServices();
        ShowEnds();
    }

    public void OnSetUnEquippableData()
    {
        DeactivateAllButtons();
        // Of the things that can't be worn, only socket enhancers get this button. Equipment gets
        // it from ShowServices, if it has sockets.
        Set(buttonSocketEnhance, ui?.SocketEnhancerItem is not null);
        ShowEnds();
    }

    public void OnSetUsableData()
    {
        DeactivateAllButtons();
        OfferToUse(true);
        ShowEnds();
    }

    public void OnSetStorageItemData()
    {
        DeactivateAllButtons();
        Set(buttonMoveFromStorage, true);
    }

    public void OnSetItemsContainerItemData()
    {
        DeactivateAllButtons();
        Set(buttonPickUpFromContainer, true);
    }

    public void OnSetUnknowSourceData() => DeactivateAllButtons();

    public void OnRefineItemDialogAppear()
    {
        SetUnless(Game.canRefineItemByPlayer, buttonRefine, true);
        // The reason is passed on even where SetUnless leaves the button alone, because a button
        // that is shown without the panel can be refused too.
        buttonRefine?.Refuse(ui?.WhyNotRefined ?? UITextKeys.NONE);
    }

    public void OnRefineItemDialogDisappear() => SetUnless(Game.canRefineItemByPlayer, buttonRefine, false);

    public void OnDismantleItemDialogAppear() =>
        SetUnless(Game.canDismantleItemByPlayer, buttonDismantle, Game.dismantleFilter.Filter(ui?.CharacterItem));

    public void OnDismantleItemDialogDisappear() => SetUnless(Game.canDismantleItemByPlayer, buttonDismantle, false);

    public void OnRepairItemDialogAppear() => SetUnless(Game.canRepairItemByPlayer, buttonRepair, true);

    public void OnRepairItemDialogDisappear() => SetUnless(Game.canRepairItemByPlayer, buttonRepair, false);

    public void OnNpcSellItemDialogAppear()
    {
        // Starts from nothing, so at a merchant only Use, Equip and Sell can be left. Without an
        // item, all buttons stay hidden.
        DeactivateAllButtons();
        if (Item is not { } item)
            return;
        OfferToUse(item.IsUsable());
        OfferToWear(item.IsEquipment()); // he may have just bought it
        Set(buttonSell, !item.restrictSelling);
    }

    public void OnNpcSellItemDialogDisappear() => Set(buttonSell, false);

    public void OnStorageDialogAppear()
    {
        // The button is usually still hidden at this point, so inactive children have to be
        // searched as well. Its label depends on whether the open storage is a campfire.
        if (buttonMoveToStorage?.GameObject.GetInChildren<LocalizedTextUI>(includeInactive: true) is { } text)
        {
            text.key = UICampfireItems.Open is null ? "TEXT_STORE" : "TEXT_PUT_IN_FIRE";
            text.SetLocalizedText();
        }
        Set(buttonMoveToStorage, true);
    }

    public void OnStorageDialogDisappear() => Set(buttonMoveToStorage, false);

    public void OnEnterDealingState()
    {
        // Without an item CanTrade gives null, which isn't true, so nothing is offered.
        Set(buttonOffer, Item?.CanTrade() == true);
        Set(buttonDrop, false);
    }

    public void OnExitDealingState() => Set(buttonOffer, false);

    public void OnStartVendingDialogAppear() => Set(buttonAddVendingItem, true);

    public void OnStartVendingDialogDisappear() => Set(buttonAddVendingItem, false);

    private void OfferToWear(bool isOffered)
    {
        Set(buttonEquip, isOffered);
        // The refusal is worked out even when the button is hidden. Without an entry, level 1 is
        // assumed.
        buttonEquip?.RefuseToWear(ui?.EquipmentItem, GameInstance.PlayingCharacter, ui?.Level ?? 1);
    }

    private void OfferToUse(bool isOffered)
    {
        Set(buttonUse, isOffered);
        TellWhyUnused();
    }

    private void TellWhyUnused()
    {
        // Rounded up, so that the wait reads 1 until it is really over: 2.3 seconds left show as
        // 3, 0.2 as 1. A running cooldown goes before any other reason not to use the item.
        var seconds = (int)MathF.Ceiling(ui?.CoolDownRemains ?? 0);
        var why = seconds > 0 ? UITextKeys.UI_ERROR_ITEM_IS_COOLING_DOWN : Refusals.FindWhyUnused(Item, GameInstance.PlayingCharacterEntity);
        // Within the same second nothing is written again: a cooldown of 3 seconds changes the
        // label about once a second, not on each frame.
        if ((why, seconds) == toldWhyUnused)
            return;
        toldWhyUnused = (why, seconds);
        var wait = seconds > 0 ? TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_READY_IN"), seconds) : "";
        if (seconds > 0)
            buttonUse?.Rest(wait, Reason.Wait);
        else
            buttonUse?.Refuse(why, (Item as ExpPotionItem)?.minLevelToUse ?? 0);
        if (buttonUse?.GameObject.GetInChildren<LocalizedTextUI>(includeInactive: true) is not { } text)
            return;
        text.key = seconds > 0 ? "" : "TEXT_USE";
        text.SetLocalizedText();
        // Has to follow SetLocalizedText, which could otherwise overwrite the countdown. Once the
        // wait is over, the key above brings back the usual label.
        if (seconds > 0)
            text.Get<Label>()!.Text = wait;
    }

    private void Set(Button? button, bool isShown)
    {
        button?.GameObject.SetActive(isShown);
        // Runs after the change, since it reads which buttons are active now. A button switched on
        // or off without Set would leave Equip and Use with an outdated look.
        KeepOneMain();
    }

    // At a bench, a merchant or a chest the player is there for something else than wearing it.
    private void KeepOneMain()
    {
        // Socket, drop and the buttons for taking something out don't count. A refine or repair
        // button that is shown because players may do that by themselves counts just like one
        // shown by a panel.
        var isElsewhere = IsShown(buttonRefine) || IsShown(buttonRepair) || IsShown(buttonDismantle) || IsShown(buttonSell)
            || IsShown(buttonMoveToStorage) || IsShown(buttonOffer) || IsShown(buttonAddVendingItem);
        buttonEquip?.IsPlain = isElsewhere;
        buttonUse?.IsPlain = isElsewhere;

        // ActiveSelf is the button's own switch, so a button counts as shown even while a parent
        // is hidden. A missing button never counts.
        static bool IsShown(Button? button) => button is { GameObject.ActiveSelf: true };
    }

    // What players may do by themselves needs no panel.
    private void SetUnless(bool isAllowedAlways, Button? button, bool isShown)
    {
        // If players may always do it, the button keeps the state that ShowServices or ShowEnds
        // gave it, and closing the panel doesn't take it away.
        if (!isAllowedAlways)
            Set(button, isShown);
    }

    /// <summary>
    /// Switches on what fits and mostly leaves the rest alone, so the callers have to hide all
    /// buttons first.
    /// </summary>
    private void ShowServices()
    {
        if (IsRefinable)
            Set(buttonRefine, Game.canRefineItemByPlayer);
        Set(buttonRepair, Game.canRepairItemByPlayer);
        if (IsSocketable)
            Set(buttonSocketEnhance, true);
    }

    private void ShowEnds()
    {
        if (IsDismantlable)
            Set(buttonDismantle, true);
        // Without an item the pattern doesn't match, so the button is hidden then, as it is for
        // things that may not be dealt with.
        Set(buttonDrop, Item is { restrictDealing: false });
    }
}
