using System.Text;

namespace Torvane;

/// <summary>Says what a set of equipment, or a stone in a socket, gives.</summary>
public abstract partial class UIBaseEquipmentBonus<T> : UISelectionEntry<T>
{
    public CharacterStatsFormats formats = new();
    public UILocaleKeySetting formatKeyAttributeAmount = new(UIFormatKeys.UI_FORMAT_ATTRIBUTE_AMOUNT);
    public UILocaleKeySetting formatKeyAttributeAmountRate = new(UIFormatKeys.UI_FORMAT_ATTRIBUTE_RATE);
    public UILocaleKeySetting formatKeyResistanceAmount = new(UIFormatKeys.UI_FORMAT_RESISTANCE_AMOUNT);
    public UILocaleKeySetting formatKeyDamageAmount = new(UIFormatKeys.UI_FORMAT_DAMAGE_WITH_ELEMENTAL);
    public UILocaleKeySetting formatKeyDamageAmountRate = new(UIFormatKeys.UI_FORMAT_DAMAGE_WITH_ELEMENTAL_RATE);
    public UILocaleKeySetting formatKeyArmorAmount = new(UIFormatKeys.UI_FORMAT_ARMOR_AMOUNT);
    public UILocaleKeySetting formatKeyArmorAmountRate = new(UIFormatKeys.UI_FORMAT_ARMOR_RATE);
    public UILocaleKeySetting formatKeySkillLevel = new(UIFormatKeys.UI_FORMAT_SKILL_LEVEL);
    public TextWrapper? uiTextAllBonus;

    public string GetEquipmentBonusText(EquipmentBonus bonus)
    {
        var lines = new StringBuilder();
        AddStats(lines, bonus.stats, false);
        AddStats(lines, bonus.statsRate, true);
        foreach (var entry in bonus.attributes ?? [])
            Add(lines, entry.attribute is not null && entry.amount != 0, formatKeyAttributeAmount, entry.attribute?.Title, entry.amount.ToBonusString("N0"));
        foreach (var entry in bonus.attributesRate ?? [])
            Add(lines, entry.attribute is not null && entry.amount != 0, formatKeyAttributeAmountRate,
                entry.attribute?.Title, (entry.amount * 100).ToBonusString("N2"));
        foreach (var entry in bonus.resistances ?? [])
            Add(lines, entry.amount != 0, formatKeyResistanceAmount, TitleOf(entry.damageElement), (entry.amount * 100).ToBonusString("N2"));
        foreach (var entry in bonus.damages ?? [])
            AddDamage(lines, formatKeyDamageAmount, entry, 1, "N0");
        foreach (var entry in bonus.damagesRate ?? [])
            AddDamage(lines, formatKeyDamageAmountRate, entry, 100, "N2");
        foreach (var entry in bonus.armors ?? [])
            Add(lines, entry.amount != 0, formatKeyArmorAmount, TitleOf(entry.damageElement), entry.amount.ToBonusString("N0"));
        foreach (var entry in bonus.armorsRate ?? [])
            Add(lines, entry.amount != 0, formatKeyArmorAmountRate, TitleOf(entry.damageElement), (entry.amount * 100).ToBonusString("N2"));
        foreach (var entry in bonus.skills ?? [])
            Add(lines, entry.skill is not null && entry.level != 0, formatKeySkillLevel, entry.skill?.Title, ((float)entry.level).ToBonusString("N0"));
        return lines.ToString();
    }

    private void AddStats(StringBuilder lines, CharacterStats stats, bool isRate)
    {
        var texts = new CharacterStatsTextGenerateData { data = stats, isRate = isRate, isBonus = true };
        formats.SetFormats(texts);
        this.InvokeInstanceDevExtMethods(isRate ? "SetRateStatsGenerateTextData" : "SetStatsGenerateTextData", texts);
        AddLine(lines, texts.GetText());
    }

    private static void AddDamage(StringBuilder lines, in UILocaleKeySetting format, DamageAmount entry, float factor, string numberFormat) =>
        Add(lines, entry.amount.min != 0 || entry.amount.max != 0, format, TitleOf(entry.damageElement),
            (entry.amount.min * factor).ToBonusString(numberFormat), TextFormat.Number(entry.amount.max * factor, numberFormat));

    private static void Add(StringBuilder lines, bool isThere, in UILocaleKeySetting format, params ReadOnlySpan<object?> values)
    {
        if (isThere)
            AddLine(lines, TextFormat.Format(format.ToFormat(), values));
    }

    private static void AddLine(StringBuilder lines, string line)
    {
        if (line.Length == 0)
            return;
        if (lines.Length > 0)
            lines.Append('\n');
        lines.Append(line);
    }

    private static string TitleOf(DamageElement? element) => (element ?? GameInstance.Singleton.DefaultDamageElement).Title;
}
