/*
 * Shows resistances per damage element as percentages. AmountsView runs the update; this class
 * gives it the settings, the wording and the filling of entries.
 */
namespace Torvane;

public partial class UIResistanceAmounts : ElementAmountsView<float, UIResistanceTextPair>
{
    public UILocaleKeySetting formatKeyAmount = new(UIFormatKeys.UI_FORMAT_RESISTANCE_AMOUNT);
    public TextWrapper? uiTextAllAmounts;
    public UIResistanceTextPair[] textAmounts = [];
    public UIResistanceAmount? uiEntryPrefab;
    public Transform? uiListContainer;
    public bool isBonus;

    protected override TextWrapper? AllText => uiTextAllAmounts;

    protected override UIResistanceTextPair[] Places => textAmounts;

    /// <summary>
    /// Null keeps AmountsView from switching the roots on or off; places without a resistance still
    /// get the line for 0.
    /// </summary>
    protected override bool? HidesZeros => null;

    protected override UIBase? EntryTemplate => uiEntryPrefab;

    protected override Transform? EntryContainer => uiListContainer;

    protected override bool IsZero(float amount) => amount == 0;

    /// <summary>
    /// 1 stands for full resistance, so 0.25 is written as 25 with two decimals.
    /// </summary>
    protected override string LineOf(DamageElement key, float amount, float owned) =>
        Write(formatKeyAmount, key.Title, Signed(amount * 100, "N2", isBonus));

    protected override void FillEntry(GameObject made, DamageElement key, float amount) =>
        made.Get<UIResistanceAmount>()?.Data = new(key, amount);
}
