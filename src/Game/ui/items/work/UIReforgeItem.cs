/*
 * Shows what a piece of equipment can be reforged into, what that costs and what is gained, and
 * sends the request. ShowWork derives everything from the current item and treats an empty dialog
 * as an item without a price, so all views are reset by the same path. ShowObstacle only sets how
 * the button looks and what it says; the press itself is checked again through CanReforge. After
 * the answer the dialog refreshes itself.
 */
using Engine.Net;
using Engine.Widgets;

namespace Torvane;

/// <summary>Makes another thing out of a piece of equipment.</summary>
public partial class UIReforgeItem : UIBaseOwningCharacterItem
{
    public Button? reforgeButton;
    public UILocaleKeySetting formatKeyRequireGold = new(UIFormatKeys.UI_FORMAT_REQUIRE_GOLD);
    public UILocaleKeySetting formatKeyRequireGoldNotEnough = new(UIFormatKeys.UI_FORMAT_REQUIRE_GOLD_NOT_ENOUGH);
    public UILocaleKeySetting formatKeySimpleRequireGold = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UICharacterItem? uiReforgingItem;

    /// <summary>What it will be.</summary>
    public UICharacterItem? uiReforgingItemAfter;

    public TextWrapper? uiTextGain;
    public UIItemAmounts? uiRequireItemAmounts;
    public UICurrencyAmounts? uiRequireCurrencyAmounts;
    public TextWrapper? uiTextRequireGold;
    public TextWrapper? uiTextSimpleRequireGold;

    /// <summary>What the player has of what it takes.</summary>
    public UICharacterItems? uiRefogeItems;

    // Nothing is written there: reforging can't fail, and knows no levels. Layouts made for refining fit all the same.
    public Transform? itemContainer;
    public UILocaleKeySetting formatKeySuccessRate = new(UIFormatKeys.UI_FORMAT_REFINE_SUCCESS_RATE);
    public TextWrapper? uiTextSuccessRate;
    public TextWrapper? uiTextRefiningLevel;
    public UICharacterItems? uiRefineEnhancerItems;

    public bool ReachedMaxLevel => false;

    /// <summary>
    /// False without an item, a player or a definition, since comparing a missing answer with true
    /// fails.
    /// </summary>
    private bool CanReforge =>
        !IsEmpty && GameInstance.PlayingCharacter is { } player && CharacterItem!.GetItem()?.IsReforgeMeetRequirement(player, Level) == true;

    /// <summary>For a button.</summary>
    public void OnClickReforge() => OnClickReforge(ResponseReforgeItem);

    public void OnClickReforge(ResponseCallback<ResponseReforgeItemMessage> callback)
    {
        // CanReforge is asked first, so Begin isn't even called when the requirements aren't met.
        if (CanReforge && Begin())
            GameInstance.ClientInventoryHandlers?.RequestReforgeItem(new() { inventoryType = InventoryType, index = IndexOfData }, callback);
    }

    public void ResponseReforgeItem(ResponseContext requestHandler, ResponseCode responseCode, ResponseReforgeItemMessage response)
    {
        ClientInventoryActions.ResponseReforgeItem(requestHandler, responseCode, response);
        // The answer may come after the dialog has been destroyed; the inventory action above runs
        // all the same.
        if (this.Exists())
            OnUpdateCharacterItems();
    }

    protected override bool Suits(CharacterItem item, BaseItem thing) => thing.reforgedItem.Exists();

    protected override void OnCreated()
    {
        // Has to be filled in before base.OnCreated, so that the base finds a view for the item.
        uiCharacterItem ??= uiReforgingItem;
        base.OnCreated();
    }

    protected override void ShowWork()
    {
        // Everything below copes with null here: prices turn into nothing, gold into 0, and the
        // preview is hidden.
        var item = IsEmpty ? null : CharacterItem!.GetItem();
        var price = item?.reforgeRequirement?.Reforge;
        ShowOwned(price?.RequireItemsForReforge);
        uiReforgingItemAfter?.SetVisible(item?.reforgedItem is not null);
        if (item?.reforgedItem is { } made)
            uiReforgingItemAfter?.Setup(new(made, 1, InventoryType), GameInstance.PlayingCharacter, -1);
        // The comparison uses the new thing at the level it would have after reforging, worked out
        // from the present one. Null goes in when there is nothing to become.
        ItemGain.Write(uiTextGain, CharacterItem, item?.reforgedItem is { } better ? CharacterItem.Create(better, item.LevelAfterReforging(Level)) : null);
        var asked = new ServicePrice(price?.RequireItemsForReforge, price?.RequireCurrencies, price?.RequireGold ?? 0);
        asked.Show(uiRequireItemAmounts, uiRequireCurrencyAmounts);
        // A price can only come from an item with a requirement, which is why the other branch may
        // use both without asking. There the gold comes from the gameplay rule, while the simple
        // text further down shows the plain RequireGold.
        if (price is null || GameInstance.PlayingCharacter is not { } player)
            ServicePrice.WriteNoGold(uiTextRequireGold, formatKeyRequireGold);
        else
            asked.WriteGold(uiTextRequireGold, formatKeyRequireGold, formatKeyRequireGoldNotEnough,
                GameInstance.Singleton.GameplayRule.GetReforgeItemRequireGold(player, item!.reforgeRequirement!));
        ServicePrice.WriteSimple(uiTextSimpleRequireGold, formatKeySimpleRequireGold, price?.RequireGold ?? 0);
        ShowObstacle(item);
    }

    private void ShowObstacle(BaseItem? item)
    {
        // Without an item or a player there is no reason to name, so the button looks allowed;
        // CanReforge still stops the press.
        var why = item is not null && GameInstance.PlayingCharacter is { } player ? item.FindReforgeObstacle(player, Level) : UITextKeys.NONE;
        // This reason gets its own words, which name the level that has to be reached by refining
        // first.
        if (why == UITextKeys.UI_ERROR_NOT_ENOUGH_LEVEL) // of the thing, not of the player
            reforgeButton?.Allow(TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_REFINE_FIRST"), BaseItem.LevelToReforge), Reason.Lack);
        else
            reforgeButton?.Allow(why);
    }

    /// <summary>
    /// Picks the bag entries whose id is among the materials. Each matching entry is kept, so a
    /// material lying in two places appears twice, and without a price the list is empty.
    /// </summary>
    private void ShowOwned(ItemAmount[]? needed)
    {
        if (uiRefogeItems is null)
            return;
        uiRefogeItems.inventoryType = InventoryType.Unknow;
        uiRefogeItems.UpdateData(
            GameInstance.PlayingCharacter,
            [.. GameInstance.PlayingCharacter!.NonEquipItems.Where(entry => needed?.Any(need => need.item?.DataId == entry.dataId) == true)]);
    }
}
