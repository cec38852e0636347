/*
 * Shows attribute amounts as plain numbers, as rates, or as requirements against what the playing
 * character has. In AmountsView's update, FindOwned runs once before the lines are written and
 * collects the character's totals; LineOf then receives the total for its key and picks the format
 * by displayType.
 */
namespace Torvane;

public partial class UIAttributeAmounts : AmountsView<Attribute, float, UIAttributeTextPair>
{
    public UILocaleKeySetting formatKeyAmount = new(UIFormatKeys.UI_FORMAT_CURRENT_ATTRIBUTE);
    public UILocaleKeySetting formatKeyAmountNotEnough = new(UIFormatKeys.UI_FORMAT_CURRENT_ATTRIBUTE_NOT_ENOUGH);
    public UILocaleKeySetting formatKeySimpleAmount = new(UIFormatKeys.UI_FORMAT_ATTRIBUTE_AMOUNT);
    public UILocaleKeySetting formatKeyRateAmount = new(UIFormatKeys.UI_FORMAT_ATTRIBUTE_RATE);
    public TextWrapper? uiTextAllAmounts;
    public UIAttributeTextPair[] textAmounts = [];
    public UICharacterAttribute? uiEntryPrefab;
    public Transform? uiListContainer;
    public DisplayType displayType;
    public string numberFormatSimple = "N0";
    public string numberFormatRate = "N2";

    // What the character's own amounts include, where they are compared.
    public bool includeEquipmentsForCurrentAmounts;
    public bool includeBuffsForCurrentAmounts;
    public bool includeSkillsForCurrentAmounts;

    /// <summary>
    /// Has no effect on requirements, since RequirementFormats writes plain numbers.
    /// </summary>
    public bool isBonus;
    public bool inactiveIfAmountZero;
    /// <summary>
    /// With enough owned, true shows only what is needed, false shows owned and needed.
    /// </summary>
    public bool useSimpleFormatIfAmountEnough = true;

    protected override TextWrapper? AllText => uiTextAllAmounts;

    protected override UIAttributeTextPair[] Places => textAmounts;

    protected override bool? HidesZeros => inactiveIfAmountZero;

    protected override UIBase? EntryTemplate => uiEntryPrefab;

    protected override Transform? EntryContainer => uiListContainer;

    protected override bool IsZero(float amount) => amount == 0;

    /// <summary>
    /// The amount is what is needed when comparing: with 8 owned, an amount of 10 takes the
    /// not-enough format. Rates are multiplied by 100, so 0.05 is written as 5.
    /// </summary>
    protected override string LineOf(Attribute key, float amount, float owned) => displayType switch
    {
        DisplayType.Rate => Write(formatKeyRateAmount, key.Title, Signed(amount * 100, numberFormatRate, isBonus)),
        DisplayType.Requirement =>
            new RequirementFormats(formatKeySimpleAmount, formatKeyAmount, formatKeyAmountNotEnough, useSimpleFormatIfAmountEnough)
                .Write(key.Title, owned, amount, numberFormatSimple),
        _ => Write(formatKeySimpleAmount, key.Title, Signed(amount, numberFormatSimple, isBonus)),
    };

    protected override Func<Attribute, float>? FindOwned()
    {
        // The totals are gathered only where they are compared. With no playing character the
        // owned amounts count as 0, so a positive requirement shows as not enough.
        if (displayType != DisplayType.Requirement || GameInstance.PlayingCharacter is not { } character)
            return null;
        // Starts empty so that the lookup works even if the callback is not called; an attribute
        // missing from the totals gives 0.
        Dictionary<Attribute, float> totals = [];
        character.GetAllStats(
            includeEquipmentsForCurrentAmounts,
            includeBuffsForCurrentAmounts,
            includeSkillsForCurrentAmounts,
            onGetAttributes: found => totals = found
        );
        return attribute => totals.GetValueOrDefault(attribute);
    }

    protected override void FillEntry(GameObject made, Attribute key, float amount)
    {
        // The entry needs a whole amount, so a fraction is rounded up: 2.5 is shown as 3 there,
        // while the texts format the 2.5 itself.
        var whole = Numbers.CeilToInt(amount);
        made.Get<UICharacterAttribute>()?.Data = new(CharacterAttribute.Create(key, whole), whole);
    }

    /// <summary>
    /// Requirement is 2 here but 1 in the currency, item and skill views, so the numbers can't be
    /// carried over from one enum to another.
    /// </summary>
    public enum DisplayType
    {
        Simple = 0,
        Rate = 1,
        Requirement = 2,
    }
}
