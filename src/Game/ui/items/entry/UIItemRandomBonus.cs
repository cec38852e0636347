using System.Text;

namespace Torvane;

/// <summary>What a kind of equipment may roll: a line for each bonus, from the lowest to the highest value.</summary>
public partial class UIItemRandomBonus : UISelectionEntry<ItemRandomBonus>
{
    public UILocaleKeySetting formatAttributeAmount = new(UIFormatKeys.UI_FORMAT_ATTRIBUTE_AMOUNT);
    public UILocaleKeySetting formatAttributeAmountRate = new(UIFormatKeys.UI_FORMAT_ATTRIBUTE_RATE);
    public UILocaleKeySetting formatResistanceAmount = new(UIFormatKeys.UI_FORMAT_RESISTANCE_AMOUNT);
    public UILocaleKeySetting formatArmorAmount = new(UIFormatKeys.UI_FORMAT_ARMOR_AMOUNT);
    public UILocaleKeySetting formatArmorAmountRate = new(UIFormatKeys.UI_FORMAT_ARMOR_RATE);
    public UILocaleKeySetting formatDamageAmount = new(UIFormatKeys.UI_FORMAT_DAMAGE_WITH_ELEMENTAL);
    public UILocaleKeySetting formatDamageAmountRate = new(UIFormatKeys.UI_FORMAT_DAMAGE_WITH_ELEMENTAL_RATE);
    public UILocaleKeySetting formatSkillLevel = new(UIFormatKeys.UI_FORMAT_SKILL_LEVEL);

    /// <summary>Between the lowest and the highest value.</summary>
    public string randomAmountSeparator = "~";

    /// <summary>Between the two ends of a damage range.</summary>
    public string randomMinMaxAmountSeparator = "-";
    public TextWrapper? uiTextAllRandomBonus;

    /// <summary>Most kinds roll nothing.</summary>
    public bool HasLines { get; private set; }

    protected override void UpdateData()
    {
        var builder = new StringBuilder();
        WriteCharacterStats(builder);
        WriteCharacterStatsRate(builder);
        WriteAttributes(builder);
        WriteAttributeRates(builder);
        WriteResistances(builder);
        WriteArmors(builder);
        WriteArmorRates(builder);
        WriteDamages(builder);
        WriteDamageRates(builder);
        WriteSkills(builder);
        HasLines = builder.Length > 0;
        uiTextAllRandomBonus?.text = builder.ToString();
    }

    private void WriteAttributes(StringBuilder builder) =>
        WriteAttributes(builder, Data.randomAttributeAmounts, formatAttributeAmount, 1, "N0");

    private void WriteAttributeRates(StringBuilder builder) =>
        WriteAttributes(builder, Data.randomAttributeAmountRates, formatAttributeAmountRate, 100, "N2");

    private void WriteAttributes(
        StringBuilder builder, AttributeRandomAmount[]? amounts, in UILocaleKeySetting format, float multiplier, string numberFormat)
    {
        foreach (var entry in amounts ?? [])
        {
            if (entry.attribute is { } attribute)
                WriteEntry(
                    builder, format.ToFormat(), attribute.Title, entry.applyRate, entry.minAmount, entry.maxAmount, multiplier, numberFormat);
        }
    }

    private void WriteResistances(StringBuilder builder)
    {
        foreach (var entry in Data.randomResistanceAmounts ?? [])
            WriteEntry(
                builder, formatResistanceAmount.ToFormat(), TitleOf(entry.damageElement), entry.applyRate, entry.minAmount, entry.maxAmount, 100, "N2");
    }

    private void WriteArmors(StringBuilder builder) => WriteArmors(builder, Data.randomArmorAmounts, formatArmorAmount);

    private void WriteArmorRates(StringBuilder builder) => WriteArmors(builder, Data.randomArmorAmountRates, formatArmorAmountRate);

    private void WriteArmors(StringBuilder builder, ArmorRandomAmount[]? amounts, in UILocaleKeySetting format)
    {
        foreach (var entry in amounts ?? [])
            WriteEntry(builder, format.ToFormat(), TitleOf(entry.damageElement), entry.applyRate, entry.minAmount, entry.maxAmount, 1, "N0");
    }

    private void WriteDamages(StringBuilder builder) => WriteDamages(builder, Data.randomDamageAmounts, formatDamageAmount);

    private void WriteDamageRates(StringBuilder builder) => WriteDamages(builder, Data.randomDamageAmountRates, formatDamageAmountRate);

    private void WriteDamages(StringBuilder builder, DamageRandomAmount[]? amounts, in UILocaleKeySetting format)
    {
        foreach (var entry in amounts ?? [])
            WriteEntry(builder, format.ToFormat(), TitleOf(entry.damageElement), entry.applyRate, entry.minAmount, entry.maxAmount, 1, "N0");
    }

    private void WriteSkills(StringBuilder builder)
    {
        foreach (var entry in Data.randomSkillLevels ?? [])
        {
            if (entry.skill is { } skill)
                WriteEntry(builder, formatSkillLevel.ToFormat(), skill.Title, entry.applyRate, entry.minLevel, entry.maxLevel, 1, "N0");
        }
    }

    // Damage without an element is of the common kind everywhere.
    private static string TitleOf(DamageElement? element) => (element ?? GameInstance.Singleton.DefaultDamageElement)?.Title ?? "";
}
