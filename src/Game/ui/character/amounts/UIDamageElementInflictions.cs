/*
 * Writes the share of damage dealt as each element, in the joined text and in places. No entry
 * template is given, so AmountsView's list step returns at once. The wording is in the static
 * Describe, which UIDamageElementInfliction also calls with its own formats, so a change there
 * shows in both.
 */
namespace Torvane;

/// <summary>Which part of the damage a skill deals, and as what.</summary>
public partial class UIDamageElementInflictions : ElementAmountsView<float, UIDamageElementTextPair>
{
    public UILocaleKeySetting formatKeyInfliction = new(UIFormatKeys.UI_FORMAT_DAMAGE_INFLICTION);
    public UILocaleKeySetting formatKeyInflictionAsElemental = new(UIFormatKeys.UI_FORMAT_DAMAGE_INFLICTION_AS_ELEMENTAL);
    public TextWrapper? uiTextAllInflictions;
    public UIDamageElementTextPair[] textInflictions = [];
    public bool inactiveIfAmountZero;

    public Dictionary<DamageElement, UIDamageElementTextPair> CacheTextInflictions => CacheTextAmounts;

    protected override TextWrapper? AllText => uiTextAllInflictions;

    protected override UIDamageElementTextPair[] Places => textInflictions;

    protected override bool? HidesZeros => inactiveIfAmountZero;

    protected override bool IsZero(float amount) => amount == 0;

    protected override string LineOf(DamageElement key, float amount, float owned) =>
        Describe(key, amount, formatKeyInfliction, formatKeyInflictionAsElemental);

    /// <summary>
    /// A share of 0.5 is written as 50, without decimals. The default element takes the plain
    /// format, which gets the percentage only; others get their title first, so the two formats
    /// expect different numbers of values.
    /// </summary>
    internal static string Describe(DamageElement element, float infliction, in UILocaleKeySetting plain, in UILocaleKeySetting elemental)
    {
        var percentage = TextFormat.Number(infliction * 100, "N0");
        return element == GameInstance.Singleton.DefaultDamageElement
            ? Write(plain, percentage)
            : Write(elemental, element.Title, percentage);
    }
}
