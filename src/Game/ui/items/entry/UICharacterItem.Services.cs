/*
 * Leads from an item to the work that can be done on it. The OnClickSet methods bring it to a
 * panel, for the most part through OpenService, which checks the item, has its weapon set taken in
 * hand and then shows the panel. The other clicks send a request straight away, if the game's
 * settings let players do so. ShowWork fills the panels that are built into the entry itself.
 */
namespace Torvane;

// Work on the item: in the panel that is open for it, or at once where the game lets players do it themselves.
public partial class UICharacterItem
{
    public UIRefineItem? uiRefineItem;
    public UIDismantleItem? uiDismantleItem;
    public UIRepairItem? uiRepairItem;

    /// <summary>The same bench leads to what it can become.</summary>
    internal UITextKeys WhyNotRefined => Item is { } item && !item.reforgedItem.Exists() ? item.FindWhyNotRefined(Level) : UITextKeys.NONE;

    public void OnClickSetRefineItem()
    {
        // With a reason against refining, the player gets that as a message and the panel stays
        // shut.
        if (WhyNotRefined is not UITextKeys.NONE and var why)
            ClientGenericActions.ClientReceiveGameMessage(why);
        else
            OpenService(Panels is { } panels ? panels.ShowRefineItemDialog : null);
    }

    /// <summary>
    /// A method can't be taken from a null Panels with a question mark, so null is picked by hand
    /// and OpenService leaves out the call.
    /// </summary>
    public void OnClickSetReforgeItem() => OpenService(Panels is { } panels ? panels.ShowReforgeItemDialog : null);

    public void OnClickSetRepairItem() => OpenService(Panels is { } panels ? panels.ShowRepairItemDialog : null);

    /// <summary>A gem asks for a thing, a thing for a gem.</summary>
    public void OnClickSetEnhanceSocketItem()
    {
        // A gem isn't equipment and OpenService would turn it away, so it goes to the bench by
        // itself, and just from the bag.
        if (SocketEnhancerItem is not BaseItem gem)
            OpenService(Panels is { } panels ? panels.ShowEnhanceSocketItemDialog : null);
        else if (IsInOwnBag)
            GemBench?.Offer(gem);
    }

    /// <summary>One press is left to set it in.</summary>
    internal void BringTo(UICharacterItem thing)
    {
        // This entry is the gem. OpenService runs on the other one, so the checks, place and index
        // are those of the thing that receives it.
        if (SocketEnhancerItem is BaseItem gem)
            thing.OpenService((place, index) => GemBench?.Show(place, index, gem));
    }

    public void OnClickSetDismantleItem()
    {
        // Goes past OpenService, which would refuse everything that isn't equipment.
        if (!IsInOwnBag || !CanBeDismantled)
            return;
        Panels?.ShowDismantleItemDialog(InventoryType, IndexOfData);
        GiveUpChoice();
    }

    public void OnClickRefineItem()
    {
        // Sent without any enhancers.
        if (GameInstance.Singleton.canRefineItemByPlayer && IsOwningCharacter() && EquipmentItem is not null)
            Inventory?.RequestRefineItem(
                new() { inventoryType = InventoryType, index = IndexOfData, enhancerDataIds = [] }, ClientInventoryActions.ResponseRefineItem);
    }

    public void OnClickDismantleItem()
    {
        // The amount is asked for first; the request leaves once there is an answer.
        if (GameInstance.Singleton.canDismantleItemByPlayer && IsInOwnBag && CanBeDismantled)
            AskAmount(UITextKeys.UI_DISMANTLE_ITEM, UITextKeys.UI_DISMANTLE_ITEM_DESCRIPTION, (index, amount) =>
                Inventory?.RequestDismantleItem(new() { index = index, amount = amount }, ClientInventoryActions.ResponseDismantleItem));
    }

    public void OnClickRepairItem()
    {
        if (GameInstance.Singleton.canRepairItemByPlayer && IsOwningCharacter() && EquipmentItem is not null)
            Inventory?.RequestRepairItem(new() { inventoryType = InventoryType, index = IndexOfData }, ClientInventoryActions.ResponseRepairItem);
    }

    /// <summary>
    /// Null when the running scene isn't a UISceneGameplay, and then the calls on it do nothing.
    /// </summary>
    private static UIEnhanceSocketItem? GemBench => (BaseUISceneGameplay.Singleton as UISceneGameplay)?.uiEnhanceSocketItem;

    private void ShowWork()
    {
        Show(uiRefineItem, EquipmentItem is not null);
        Show(uiRepairItem, EquipmentItem is not null);
        Show(uiDismantleItem, CanBeDismantled);
    }

    private void Show(UIBaseOwningCharacterItem? panel, bool isShown)
    {
        if (!panel.Exists())
            return;
        if (isShown)
            panel.Show(InventoryType, IndexOfData);
        else
            panel.Hide();
    }

    /// <summary>
    /// The weapon set is asked for before the panel opens. A null show still gives up the choice.
    /// </summary>
    private void OpenService(Action<InventoryType, int>? show)
    {
        if (!IsOwningCharacter() || EquipmentItem is null)
            return;
        TakeInHand();
        show?.Invoke(InventoryType, IndexOfData);
        GiveUpChoice();
    }

    // Of all weapons that are worn, a smith sees those in the hands.
    private void TakeInHand()
    {
        var set = CharacterItem.equipSlotIndex;
        // For a weapon of set 1 while set 0 is in use, this asks for set 1. The request isn't
        // waited for, so the panel may open before the answer comes.
        if (InventoryType is InventoryType.EquipWeaponRight or InventoryType.EquipWeaponLeft && GameInstance.PlayingCharacter?.EquipWeaponSet != set)
            Inventory?.RequestSwitchEquipWeaponSet(new() { equipWeaponSet = set }, ClientInventoryActions.ResponseSwitchEquipWeaponSet);
    }
}
