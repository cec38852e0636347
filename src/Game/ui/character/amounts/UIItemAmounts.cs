/*
 * Shows item amounts, either plain or as needs set against what the playing character carries.
 * FindOwned gives AmountsView a counting function, whose result LineOf compares with the needed
 * amount through RequirementFormats. List entries get a character item made up for display, with
 * the amount as its stack.
 */
namespace Torvane;

public partial class UIItemAmounts : AmountsView<BaseItem, int, UIItemTextPair>
{
    public UILocaleKeySetting formatKeyAmount = new(UIFormatKeys.UI_FORMAT_CURRENT_ITEM);
    public UILocaleKeySetting formatKeyAmountNotEnough = new(UIFormatKeys.UI_FORMAT_CURRENT_ITEM_NOT_ENOUGH);
    public UILocaleKeySetting formatKeySimpleAmount = new(UIFormatKeys.UI_FORMAT_ITEM_AMOUNT);
    public TextWrapper? uiTextAllAmounts;
    public UIItemTextPair[] textAmounts = [];
    public UICharacterItem? uiEntryPrefab;
    public Transform? uiListContainer;
    public DisplayType displayType;
    public bool isBonus;
    public bool inactiveIfAmountZero;
    public bool useSimpleFormatIfAmountEnough = true;

    protected override TextWrapper? AllText => uiTextAllAmounts;

    protected override UIItemTextPair[] Places => textAmounts;

    protected override bool? HidesZeros => inactiveIfAmountZero;

    protected override UIBase? EntryTemplate => uiEntryPrefab;

    protected override Transform? EntryContainer => uiListContainer;

    protected override bool IsZero(int amount) => amount == 0;

    /// <summary>
    /// With 2 owned of 5 needed, the not-enough format gets the title, 2 and 5. The simple display
    /// ignores the owned count and is the only one to heed isBonus.
    /// </summary>
    protected override string LineOf(BaseItem key, int amount, int owned) => displayType == DisplayType.Requirement
        ? new RequirementFormats(formatKeySimpleAmount, formatKeyAmount, formatKeyAmountNotEnough, useSimpleFormatIfAmountEnough)
            .Write(key.Title, owned, amount)
        : Write(formatKeySimpleAmount, key.Title, Signed(amount, "N0", isBonus));

    /// <summary>
    /// Counting is done per listed item, by data id and through CountNonEquipItems, even when the
    /// simple display makes no use of it. Without a playing character the count is taken as 0.
    /// </summary>
    protected override Func<BaseItem, int>? FindOwned() =>
        GameInstance.PlayingCharacter is { } character ? item => character.CountNonEquipItems(item.DataId) : null;

    protected override void FillEntry(GameObject made, BaseItem key, int amount) =>
        made.Get<UICharacterItem>()?.Data = new(CharacterItem.Create(key, 1, amount), InventoryType.Unknow);

    public enum DisplayType
    {
        Simple = 0,
        Requirement = 1,
    }
}
