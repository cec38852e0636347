/*
 * Shows armor per damage element, as plain amounts or as rates. AmountsView drives the update and
 * calls back into LineOf for the wording and FillEntry for the list; the public fields are the
 * settings these read.
 */
namespace Torvane;

public partial class UIArmorAmounts : ElementAmountsView<float, UIArmorTextPair>
{
    public UILocaleKeySetting formatKeySimpleAmount = new(UIFormatKeys.UI_FORMAT_ARMOR_AMOUNT);
    public UILocaleKeySetting formatKeyRateAmount = new(UIFormatKeys.UI_FORMAT_ARMOR_RATE);
    public TextWrapper? uiTextAllAmounts;
    public UIArmorTextPair[] textAmounts = [];
    public UIArmorAmount? uiEntryPrefab;
    public Transform? uiListContainer;
    public DisplayType displayType;
    public string numberFormatSimple = "N0";
    public string numberFormatRate = "N2";
    public bool isBonus;
    /// <summary>
    /// Hides only the roots of places; the joined text leaves zeros out either way.
    /// </summary>
    public bool inactiveIfAmountZero;

    protected override TextWrapper? AllText => uiTextAllAmounts;

    protected override UIArmorTextPair[] Places => textAmounts;

    protected override bool? HidesZeros => inactiveIfAmountZero;

    protected override UIBase? EntryTemplate => uiEntryPrefab;

    protected override Transform? EntryContainer => uiListContainer;

    protected override bool IsZero(float amount) => amount == 0;

    /// <summary>
    /// A rate is a fraction shown as a percentage: 0.15 is written as 15, with the rate's own
    /// number format. The owned amount plays no part here.
    /// </summary>
    protected override string LineOf(DamageElement key, float amount, float owned) => displayType == DisplayType.Rate
        ? Write(formatKeyRateAmount, key.Title, Signed(amount * 100, numberFormatRate, isBonus))
        : Write(formatKeySimpleAmount, key.Title, Signed(amount, numberFormatSimple, isBonus));

    protected override void FillEntry(GameObject made, DamageElement key, float amount) => made.Get<UIArmorAmount>()?.Data = new(key, amount);

    public enum DisplayType
    {
        Simple = 0,
        Rate = 1,
    }
}
