/*
 * Shows the durability of one item and what mending it costs, and sends the request for it.
 * ShowWork lets CanRepair on the item's definition fill in the maximum, the price and the obstacle
 * in one call, then writes them out. A maximum of 0 stands for nothing to mend and leads to the
 * empty texts.
 */
namespace Torvane;

/// <summary>Mends one thing.</summary>
public partial class UIRepairItem : UIBaseOwningCharacterItem
{
    public UILocaleKeySetting formatKeyRequireGold = new(UIFormatKeys.UI_FORMAT_REQUIRE_GOLD);
    public UILocaleKeySetting formatKeyRequireGoldNotEnough = new(UIFormatKeys.UI_FORMAT_REQUIRE_GOLD_NOT_ENOUGH);
    public UILocaleKeySetting formatKeySimpleRequireGold = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public UILocaleKeySetting formatKeyDurability = new(UIFormatKeys.UI_FORMAT_ITEM_DURABILITY);
    public TextWrapper? uiTextRequireGold;
    public UIItemAmounts? uiRequireItemAmounts;
    public UICurrencyAmounts? uiRequireCurrencyAmounts;
    public TextWrapper? uiTextSimpleRequireGold;
    public TextWrapper? uiTextDurability;

    /// <summary>What mending takes, and its button: whatever is whole needs neither.</summary>
    [Authored] private GameObject[] whileWorn = [];

    [Authored] private GameObject? whileWhole;

    private UITextKeys obstacle;

    public bool CanRepair { get; private set; }

    protected override UITextKeys Obstacle => obstacle;

    /// <summary>
    /// The item needs a durability at all and must have lost some: 99 of 100 suits, 100 of 100
    /// doesn't.
    /// </summary>
    protected override bool Suits(CharacterItem item, BaseItem thing) => thing is IEquipmentItem { MaxDurability: > 0 and var most } && item.durability < most;

    /// <summary>For a button.</summary>
    public void OnClickRepair()
    {
        // Nothing is sent if Begin refuses.
        if (Begin())
            GameInstance.ClientInventoryHandlers?.RequestRepairItem(
                new() { inventoryType = InventoryType, index = IndexOfData }, ClientInventoryActions.ResponseRepairItem);
    }

    protected override void ShowWork()
    {
        (CanRepair, obstacle) = (false, UITextKeys.NONE);
        // These stay as they are when there is no equipment or no player, so the rest of the
        // method writes zeros and an empty price without further checks.
        var (most, price) = (0f, default(ItemRepairPrice));
        if (EquipmentItem is not null && GameInstance.PlayingCharacter is { } player)
            CanRepair = CharacterItem!.GetItem()!.CanRepair(player, CharacterItem.durability, out most, out price, out obstacle);
        var asked = new ServicePrice(price.RequireItems, price.RequireCurrencies, price.RequireGold);
        asked.Show(uiRequireItemAmounts, uiRequireCurrencyAmounts);
        // Tells a real price, even one of 0 gold, from having nothing to price.
        if (most > 0)
            asked.WriteGold(uiTextRequireGold, formatKeyRequireGold, formatKeyRequireGoldNotEnough);
        else
            ServicePrice.WriteNoGold(uiTextRequireGold, formatKeyRequireGold);
        ServicePrice.WriteSimple(uiTextSimpleRequireGold, formatKeySimpleRequireGold, price.RequireGold);
        uiTextDurability?.Write(formatKeyDurability, TextFormat.Number(most > 0 ? CharacterItem!.durability : 0, "N0"), TextFormat.Number(most, "N0"));
        // The maximum has to be above 0, or an empty dialog would count as whole and show
        // whileWhole.
        var isWhole = most > 0 && CharacterItem!.durability >= most;
        whileWorn.SetActive(!IsEmpty && !isWhole);
        whileWhole?.SetActive(isWhole);
    }
}
