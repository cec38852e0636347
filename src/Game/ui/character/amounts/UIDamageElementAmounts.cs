/*
 * Shows damage ranges per element, and their sum in a text of its own. The base update writes the
 * joined text, the places and the entries; the override then adds up Data for the sum. Both ways
 * go through Ends, so an element's line and the sum share the same scaling, number format and
 * sign. The display type decides between plain damage and percentages.
 */
namespace Torvane;

public partial class UIDamageElementAmounts : ElementAmountsView<MinMaxFloat, UIDamageElementTextPair>
{
    public UILocaleKeySetting formatKeyDamage = new(UIFormatKeys.UI_FORMAT_DAMAGE_WITH_ELEMENTAL);
    public UILocaleKeySetting formatKeySumDamage = new(UIFormatKeys.UI_FORMAT_DAMAGE_AMOUNT);
    public UILocaleKeySetting formatKeyDamageRate = new(UIFormatKeys.UI_FORMAT_DAMAGE_WITH_ELEMENTAL_RATE);
    public UILocaleKeySetting formatKeySumDamageRate = new(UIFormatKeys.UI_FORMAT_DAMAGE_RATE);
    public TextWrapper? uiTextAllDamages;
    /// <summary>
    /// Optional; when it is missing, the adding up is skipped.
    /// </summary>
    public TextWrapper? uiTextSumDamage;
    public UIDamageElementTextPair[] textDamages = [];
    public UIDamageElementAmount? uiEntryPrefab;
    public Transform? uiListContainer;
    public DisplayType displayType;
    public string numberFormatSimple = "N0";
    public string numberFormatRate = "N2";
    public bool isBonus;
    public bool inactiveIfAmountZero;

    /// <summary>
    /// The same dictionary as CacheTextAmounts under another name, so reading it first also builds
    /// the places.
    /// </summary>
    public Dictionary<DamageElement, UIDamageElementTextPair> CacheTextDamages => CacheTextAmounts;

    protected override TextWrapper? AllText => uiTextAllDamages;

    protected override UIDamageElementTextPair[] Places => textDamages;

    protected override bool? HidesZeros => inactiveIfAmountZero;

    protected override UIBase? EntryTemplate => uiEntryPrefab;

    protected override Transform? EntryContainer => uiListContainer;

    /// <summary>
    /// Both ends must be 0. A range of 0 to 5 is therefore listed in the joined text, though its
    /// place is hidden when inactiveIfAmountZero is set.
    /// </summary>
    protected override bool IsZero(MinMaxFloat amount) => amount is { min: 0, max: 0 };

    // A place shows damage that is certain; the text above lists the rest, too.
    protected override bool IsSeen(MinMaxFloat amount) => amount.min != 0 && amount.max != 0;

    protected override string LineOf(DamageElement key, MinMaxFloat amount, MinMaxFloat owned)
    {
        var (min, max) = Ends(amount);
        return Write(displayType == DisplayType.Rate ? formatKeyDamageRate : formatKeyDamage, key.Title, min, max);
    }

    protected override void UpdateData()
    {
        base.UpdateData();
        if (uiTextSumDamage is null)
            return;
        // Starts from zero and is written even when Data is null or empty, so the text doesn't
        // keep the sum of earlier data.
        var sum = new MinMaxFloat();
        foreach (var amount in Data?.Values ?? Enumerable.Empty<MinMaxFloat>())
            sum += amount;
        var (min, max) = Ends(sum);
        uiTextSumDamage.text = Write(displayType == DisplayType.Rate ? formatKeySumDamageRate : formatKeySumDamage, min, max);
    }

    protected override void FillEntry(GameObject made, DamageElement key, MinMaxFloat amount) =>
        made.Get<UIDamageElementAmount>()?.Data = new(key, amount);

    /// <summary>
    /// Only the lower end can get the bonus sign, as the two form one range. As a rate, 0.1 to 0.25
    /// becomes 10 and 25.
    /// </summary>
    private (string Min, string Max) Ends(MinMaxFloat amount) => displayType == DisplayType.Rate
        ? (Signed(amount.min * 100, numberFormatRate, isBonus), TextFormat.Number(amount.max * 100, numberFormatRate))
        : (Signed(amount.min, numberFormatSimple, isBonus), TextFormat.Number(amount.max, numberFormatSimple));

    public enum DisplayType
    {
        Simple = 0,
        Rate = 1,
    }
}
