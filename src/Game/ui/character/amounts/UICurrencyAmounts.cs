/*
 * Shows currency amounts, either plain or as a price set against what the playing character owns.
 * AmountsView asks FindOwned for a lookup, calls it for each currency in Data and hands the result
 * to LineOf, which uses it only for requirements.
 */
namespace Torvane;

public partial class UICurrencyAmounts : AmountsView<Currency, int, UICurrencyTextPair>
{
    public UILocaleKeySetting formatKeyAmount = new(UIFormatKeys.UI_FORMAT_CURRENT_CURRENCY);
    public UILocaleKeySetting formatKeyAmountNotEnough = new(UIFormatKeys.UI_FORMAT_CURRENT_CURRENCY_NOT_ENOUGH);
    public UILocaleKeySetting formatKeySimpleAmount = new(UIFormatKeys.UI_FORMAT_CURRENCY_AMOUNT);
    public TextWrapper? uiTextAllAmounts;
    public UICurrencyTextPair[] textAmounts = [];
    public UICharacterCurrency? uiEntryPrefab;
    public Transform? uiListContainer;
    public DisplayType displayType;
    /// <summary>
    /// Read only by the simple display; a requirement is written without a bonus sign.
    /// </summary>
    public bool isBonus;
    public bool inactiveIfAmountZero;
    public bool useSimpleFormatIfAmountEnough = true;

    protected override TextWrapper? AllText => uiTextAllAmounts;

    protected override UICurrencyTextPair[] Places => textAmounts;

    protected override bool? HidesZeros => inactiveIfAmountZero;

    protected override UIBase? EntryTemplate => uiEntryPrefab;

    protected override Transform? EntryContainer => uiListContainer;

    protected override bool IsZero(int amount) => amount == 0;

    /// <summary>
    /// For a price of 50 with 30 owned, the not-enough format gets the title, 30 and 50. With 50 or
    /// more owned, useSimpleFormatIfAmountEnough chooses between the price alone and both numbers.
    /// </summary>
    protected override string LineOf(Currency key, int amount, int owned) => displayType == DisplayType.Requirement
        ? new RequirementFormats(formatKeySimpleAmount, formatKeyAmount, formatKeyAmountNotEnough, useSimpleFormatIfAmountEnough)
            .Write(key.Title, owned, amount)
        : Write(formatKeySimpleAmount, key.Title, Signed(amount, "N0", isBonus));

    /// <summary>
    /// The character is taken once per update and its purse is asked per currency. Null, when
    /// nobody is playing, makes the owned amounts 0.
    /// </summary>
    protected override Func<Currency, int>? FindOwned() =>
        GameInstance.PlayingCharacter is { } character ? currency => character.GetCurrencyAmount(currency) : null;

    protected override void FillEntry(GameObject made, Currency key, int amount) =>
        made.Get<UICharacterCurrency>()?.Data = new(key, amount);

    public enum DisplayType
    {
        Simple = 0,
        Requirement = 1,
    }
}
