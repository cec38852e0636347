/*
 * Adds up what it costs to mend everything the player holds and wears, and sends the request for
 * it. OnLateFrame looks each frame whether gold, equipment or language has changed, by comparing a
 * small key with the one in shown, and only then calls ShowPrice. Opening the dialog hides the
 * section and checks at once; closing it forgets the key.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>Mends all that the player wears.</summary>
public partial class UIRepairEquipItems : UIBase
{
    public UILocaleKeySetting formatKeyRequireGold = new(UIFormatKeys.UI_FORMAT_REQUIRE_GOLD);
    public UILocaleKeySetting formatKeyRequireGoldNotEnough = new(UIFormatKeys.UI_FORMAT_REQUIRE_GOLD_NOT_ENOUGH);
    public UILocaleKeySetting formatKeySimpleRequireGold = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public TextWrapper? uiTextRequireGold;
    public UIItemAmounts? uiRequireItemAmounts;
    public UICurrencyAmounts? uiRequireCurrencyAmounts;
    public TextWrapper? uiTextSimpleRequireGold;

    public Button? repairButton;

    /// <summary>Seen in place of the price while nothing needs mending.</summary>
    public GameObject? nothingObject;

    /// <summary>All about it. It's only there if anything has needed mending since it was opened, and then stays: nothing else comes to lie under a press.</summary>
    [Authored] private GameObject? section;

    /// <summary>
    /// What the texts were last written for; null means they have to be written again.
    /// </summary>
    private (int Gold, float Wear, string? Language)? shown;

    /// <summary>For a button.</summary>
    public void OnClickRepairEquipItems() => GameInstance.ClientInventoryHandlers?.RequestRepairEquipItems(ClientInventoryActions.ResponseRepairEquipItems);

    protected override void OnEnabled()
    {
        section?.SetActive(false);
        // Called directly, so that the price is right from the start and not only after the next
        // late frame.
        OnLateFrame();
    }

    /// <summary>
    /// Without this, reopening with nothing changed would find the same key and return early, and
    /// the section hidden by OnEnabled would stay hidden.
    /// </summary>
    protected override void OnDisabled() => shown = null;

    // Worked out only when something has changed.
    protected override void OnLateFrame()
    {
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists())
            return;
        var (right, left) = (player.EquipWeapons.rightHand, player.EquipWeapons.leftHand);
        // Each place has its own weight, so that things changing places alter the sum. Wear values
        // of 10 right and 20 left give 10 + 60 = 70; swapped they give 20 + 30 = 50. Armour starts
        // at a weight of 5.
        var wear = WearOf(right) + WearOf(left) * 3;
        for (var i = 0; i < player.EquipItems.Count; i++)
            wear += WearOf(player.EquipItems[i]) * (i + 5);
        var now = (((IPlayerCharacterData)player).Gold, wear, LanguageManager.CurrentLanguageKey);
        if (shown == now)
            return;
        shown = now;
        ShowPrice([right, left, .. player.EquipItems]);
    }

    /// <summary>
    /// Part of the id is mixed in, so that another item with the same durability is usually noticed
    /// too: durability 40 with id 1010 gives 41. An empty slot gives 0.
    /// </summary>
    private static float WearOf(CharacterItem? item) => item is null || item.IsEmptySlot() ? 0 : item.durability + item.dataId % 1009;

    private void ShowPrice(IEnumerable<CharacterItem?> worn)
    {
        List<ItemAmount> items = [];
        List<CurrencyAmount> currencies = [];
        var gold = 0;
        var isWornOut = false;
        foreach (var item in worn)
        {
            // Empty hands and items without a definition cost nothing.
            if (item?.GetItem() is not { } definition)
                continue;
            var price = definition.GetRepairPrice(item.durability, out var maxDurability);
            // One item below its maximum is enough to offer the repair.
            isWornOut |= item.durability < maxDurability;
            items.AddRange(price.RequireItems ?? []);
            currencies.AddRange(price.RequireCurrencies ?? []);
            gold += price.RequireGold;
        }
        // Materials and currencies are joined as they come, so the same one may be in the lists
        // several times.
        var asked = new ServicePrice(items, currencies, gold);
        asked.Show(uiRequireItemAmounts, uiRequireCurrencyAmounts);
        asked.WriteGold(uiTextRequireGold, formatKeyRequireGold, formatKeyRequireGoldNotEnough);
        uiTextRequireGold?.SetGameObjectActive(isWornOut);
        nothingObject?.SetActive(!isWornOut);
        if (isWornOut)
            section?.SetActive(true);
        repairButton?.AllowIf(isWornOut, "TEXT_ALL_WHOLE", Reason.Hint);
        ServicePrice.WriteSimple(uiTextSimpleRequireGold, formatKeySimpleRequireGold, gold);
    }
}
