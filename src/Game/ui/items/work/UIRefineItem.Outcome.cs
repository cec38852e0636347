using Brevant;

namespace Torvane;

// What the step brings, and what is lost if it fails.
public partial class UIRefineItem
{
    public UILocaleKeySetting formatKeyDamage = new(UIFormatKeys.UI_FORMAT_DAMAGE_WITH_ELEMENTAL);
    public UILocaleKeySetting formatKeyArmor = new(UIFormatKeys.UI_FORMAT_ARMOR_AMOUNT);

    /// <summary>What it does or protects from now, and with the next level.</summary>
    public TextWrapper? uiTextGain;
    public TextWrapper? uiTextFailure;

    private void WriteOutcome()
    {
        var gain = refineLevel is null ? "" : TellGain(CharacterItem!);
        uiTextGain?.text = gain;
        uiTextGain?.SetGameObjectActive(gain.Length > 0);
        uiTextFailure?.SetGameObjectActive(refineLevel is { SuccessRate: < 1 });
        if (refineLevel is { } level)
            uiTextFailure?.text = TextFormat.Format(LocalizeManager.Instance.GetText(
                level.RefineFailDestroyItem ? "TEXT_FAILURE_BREAKS" : level.RefineFailDecreaseLevels > 0 ? "TEXT_FAILURE_LOWERS" : "TEXT_FAILURE_COSTS"),
                Math.Max(0, Level - 1 - level.RefineFailDecreaseLevels));
    }

    private string TellGain(CharacterItem item)
    {
        var condition = item.GetEquipmentStatsRate();
        if (item.GetWeaponItem() is { } weapon)
        {
            var (element, now) = weapon.GetDamageAmount(item.level, condition);
            var then = weapon.GetDamageAmount(item.level + 1, condition).Value;
            return Tell(formatKeyDamage, $"{Round(then.min)}~{Round(then.max)}", TitleOf(element), Round(now.min), Round(now.max));
        }
        if (item.GetDefendItem() is { } defence)
        {
            var (element, now) = defence.GetArmorAmount(item.level, condition);
            return Tell(formatKeyArmor, Round(defence.GetArmorAmount(item.level + 1, condition).Value), TitleOf(element), Round(now));
        }
        return "";

        static string Round(float amount) => TextFormat.Number(amount, "N0");

        static string TitleOf(DamageElement? element) => (element ?? GameInstance.Singleton.DefaultDamageElement).Title;
    }

    private static string Tell(in UILocaleKeySetting format, string then, params ReadOnlySpan<object?> now)
    {
        var line = TextFormat.Format(format.ToFormat(), now);
        return line.EndsWith($" {then}", StringComparison.Ordinal) ? "" : $"{line} > <color=good>{then}</color>";
    }
}
