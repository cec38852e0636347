/*
 * Shows what the next refining step of a chosen piece of equipment costs and how likely it is, and
 * sends the request for it. ShowWork is the hub: FindLevel first sets refineLevel, obstacle,
 * CanRefine and ReachedMaxLevel, and the steps after it read those fields, so it has to run before
 * them. A press goes through OnClickRefine, which sends the chosen enhancer ids along, and
 * ResponseRefineItem then empties that choice and refreshes the dialog.
 */
using Engine.Net;

namespace Torvane;

/// <summary>Makes a piece of equipment better by one level, or worse if that fails.</summary>
public partial class UIRefineItem : UIBaseOwningCharacterItem
{
    public UILocaleKeySetting formatKeyRequireGold = new(UIFormatKeys.UI_FORMAT_REQUIRE_GOLD);
    public UILocaleKeySetting formatKeyRequireGoldNotEnough = new(UIFormatKeys.UI_FORMAT_REQUIRE_GOLD_NOT_ENOUGH);
    public UILocaleKeySetting formatKeySimpleRequireGold = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeySuccessRate = new(UIFormatKeys.UI_FORMAT_REFINE_SUCCESS_RATE);
    public UILocaleKeySetting formatKeyRefiningLevel = new(UIFormatKeys.UI_FORMAT_REFINING_LEVEL);
    public UICharacterItem? uiRefiningItem;

    /// <summary>What it will be.</summary>
    public UICharacterItem? uiCharacterItemAfter;

    public UIItemAmounts? uiRequireItemAmounts;
    public UICurrencyAmounts? uiRequireCurrencyAmounts;
    public TextWrapper? uiTextRequireGold;
    public TextWrapper? uiTextSimpleRequireGold;
    public TextWrapper? uiTextSuccessRate;
    public TextWrapper? uiTextRefiningLevel;

    /// <summary>Stands above the price.</summary>
    public GameObject? needsLabel;

    /// <summary>The way to the reforging, for what can become something else.</summary>
    public GameObject? reforgeObject;

    /// <summary>
    /// Null unless FindLevel found an entry to show. Materials, gold and success rate fall back to
    /// empty or zero then.
    /// </summary>
    private ItemRefineLevel? refineLevel;

    private UITextKeys obstacle;

    public bool CanRefine { get; private set; }

    protected override UITextKeys Obstacle => obstacle;

    /// <summary>
    /// Judged by the item's own level alone; neither the player nor the chosen enhancers are passed
    /// in.
    /// </summary>
    protected override bool Suits(CharacterItem item, BaseItem thing) => thing.FindWhyNotRefined(item.level) == UITextKeys.NONE;

    public bool ReachedMaxLevel { get; private set; }

    /// <summary>The first material of which the player has too little, and how much more it takes.</summary>
    public (BaseItem Thing, int Amount)? Lacking { get; private set; }

    public override void Show()
    {
        // Emptied before base.Show, so that nothing drawn there counts an enhancer left from the
        // last time.
        enhancerDataIds.Clear();
        base.Show();
        uiRefineItemProtectors?.Clear();
    }

    /// <summary>For a button.</summary>
    public void OnClickReforge() => GameInstance.ItemUIVisibilityManager?.ShowReforgeItemDialog(InventoryType, IndexOfData);

    /// <summary>For a button.</summary>
    public void OnClickRefine() => OnClickRefine(ResponseRefineItem);

    /// <summary>
    /// Does nothing if Begin refuses. TellPrice runs before the request leaves, so it reads the
    /// state the player pressed on and not the one the answer brings.
    /// </summary>
    public void OnClickRefine(ResponseCallback<ResponseRefineItemMessage> callback)
    {
        if (!Begin())
            return;
        paid = TellPrice();
        // The ids are copied into the message, so clearing the list later doesn't touch what was
        // sent.
        GameInstance.ClientInventoryHandlers?.RequestRefineItem(
            new() { inventoryType = InventoryType, index = IndexOfData, enhancerDataIds = [.. enhancerDataIds] }, callback);
    }

    /// <summary>
    /// The choice is dropped whatever the response code, so a failed request also starts over
    /// without enhancers. The dialog may be gone by the time the answer comes, hence the check
    /// before it is redrawn.
    /// </summary>
    public void ResponseRefineItem(ResponseContext requestHandler, ResponseCode responseCode, ResponseRefineItemMessage response)
    {
        ClientInventoryActions.ResponseRefineItem(requestHandler, responseCode, response);
        enhancerDataIds.Clear();
        if (this.Exists())
            OnUpdateCharacterItems();
    }

    protected override void OnCreated()
    {
        // Has to come before base.OnCreated, so that the base already finds the item view. One
        // that is set already is kept.
        uiCharacterItem ??= uiRefiningItem;
        base.OnCreated();
    }

    protected override void ShowWork()
    {
        FindLevel();
        Lacking = FindLacking();
        // Only for things in the bag: what is worn doesn't get this way, even if it could be
        // reforged.
        reforgeObject?.SetActive(InventoryType == InventoryType.NonEquipItems && CharacterItem?.GetItem()?.reforgedItem is not null);
        ShowEnhancers();
        ShowResult();
        if (uiRequireItemAmounts is not null && refineLevel?.RequireItems is [var first, ..])
            Log.Info($"uiRequireItemAmounts = {first.item?.Name}");
        // Gold is passed as 0 because WriteGold deals with it separately.
        new ServicePrice(refineLevel?.RequireItems, refineLevel?.RequireCurrencies, 0).Show(uiRequireItemAmounts, uiRequireCurrencyAmounts);
        WriteGold();
        WriteSuccessRate();
        WriteOutcome();
        // With an entry found the text shows Level, otherwise Level - 1. At Level 3 that is 3
        // while the step can be shown, and 2 once the maximum is reached.
        uiTextRefiningLevel?.Write(formatKeyRefiningLevel, TextFormat.Number(refineLevel is null ? Level - 1 : Level, "N0"));
    }

    // Who lacks something still sees what the step asks for.
    private void FindLevel()
    {
        (CanRefine, ReachedMaxLevel, refineLevel, obstacle) = (false, false, null, UITextKeys.NONE);
        if (EquipmentItem is null || CharacterItem?.GetItem() is not { } item || GameInstance.PlayingCharacter is not { } player)
            return;
        // The chosen enhancers take part in the check, and the reason for a refusal lands in
        // obstacle.
        CanRefine = item.CanRefine(player, Level, [.. enhancerDataIds], out obstacle);
        ReachedMaxLevel = obstacle == UITextKeys.UI_ERROR_REFINE_ITEM_REACHED_MAX_LEVEL;
        // These three refusals only mean that the player is short of something, so the entry
        // exists and can be shown. Any other leaves refineLevel null. The list starts at 0 and
        // Level at 1, so Level 1 reads Levels[0].
        if (CanRefine || obstacle is UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD or UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS
            or UITextKeys.UI_ERROR_NOT_ENOUGH_CURRENCY_AMOUNTS)
            refineLevel = item.itemRefine!.Levels[Level - 1];
    }

    private (BaseItem Thing, int Amount)? FindLacking()
    {
        foreach (var needed in refineLevel?.RequireItems ?? [])
        {
            // Needing 5 and owning 3 gives 2; owning 5 gives 0, and the search goes on to the next
            // material. Without a player nothing counts as owned.
            if (needed.item is { } thing && needed.amount - (GameInstance.PlayingCharacter?.CountNonEquipItems(thing.DataId) ?? 0) is > 0 and var more)
                return (thing, more);
        }
        return null;
    }

    private void ShowResult()
    {
        uiCharacterItemAfter?.SetVisible(!IsEmpty);
        if (uiCharacterItemAfter is null || IsEmpty || CharacterItem!.GetItem() is not { } item)
            return;
        // Capped so that the preview never passes the maximum: with a MaxLevel of 5, level 4 shows
        // 5, and level 5 shows 5 again.
        var level = Math.Min(Level + 1, item.MaxLevel);
        Log.Info($"next item is {item.Name},{level} ");
        uiCharacterItemAfter.Setup(new(CharacterItem.Create(item, level), InventoryType), GameInstance.PlayingCharacter, -1);
    }

    private void WriteGold()
    {
        uiTextRequireGold?.SetGameObjectActive(!ReachedMaxLevel);
        needsLabel?.SetActive(!ReachedMaxLevel);
        if (refineLevel is not { } level || GameInstance.PlayingCharacter is not { } player)
        {
            if (uiTextRequireGold is not null)
                Log.Info("(uiTextRequireGold != null");
            ServicePrice.WriteNoGold(uiTextRequireGold, formatKeyRequireGold);
            ServicePrice.WriteSimple(uiTextSimpleRequireGold, formatKeySimpleRequireGold, 0);
            return;
        }
        // The rule gets the reduction from the enhancers and gives the amount for the main text.
        // The simple text below takes RequireGold straight from the entry.
        var asked = GameInstance.Singleton.GameplayRule.GetRefineItemRequireGold(player, level, added.decreaseRequireGoldRate);
        new ServicePrice(null, null, level.RequireGold).WriteGold(uiTextRequireGold, formatKeyRequireGold, formatKeyRequireGoldNotEnough, asked);
        if (uiTextRequireGold is not null)
            Log.Info($"uiTextRequireGold.text = {uiTextRequireGold.text}");
        ServicePrice.WriteSimple(uiTextSimpleRequireGold, formatKeySimpleRequireGold, level.RequireGold);
    }

    /// <summary>
    /// Rates are fractions, and the enhancers are added before turning them into percent: 0.5 and
    /// 0.25 give 75.00. Without an entry it says 0.00.
    /// </summary>
    private void WriteSuccessRate()
    {
        if (ReachedMaxLevel)
            uiTextSuccessRate?.text = ""; // the button says why
        else
            uiTextSuccessRate?.Write(formatKeySuccessRate,
                TextFormat.Number(refineLevel is { } level ? (level.SuccessRate + added.increaseSuccessRate) * 100 : 0, "N2"));
    }
}
