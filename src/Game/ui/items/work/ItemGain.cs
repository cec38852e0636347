/*
 * Writes a line comparing a thing's damage or armour now with what the work will make of it, such
 * as an old range, an arrow and the new range in colour. Write picks the text and hides the widget
 * if there is nothing to tell; the first Tell chooses weapon or armour, and the second formats the
 * line.
 */
using Brevant;

namespace Torvane;

/// <summary>What a thing does or protects from now, and what it will once the work is done.</summary>
internal static class ItemGain
{
    public static void Write(TextWrapper? text, CharacterItem? now, CharacterItem? then)
    {
        var gain = now is null || then is null ? "" : Tell(now, then);
        text?.text = gain;
        text?.SetGameObjectActive(gain.Length > 0);
    }

    private static string Tell(CharacterItem now, CharacterItem then)
    {
        if (then.GetWeaponItem() is not null)
        {
            var ((_, before), (element, after)) = (now.GetDamageAmount(), then.GetDamageAmount());
            // Compares the sums of both ends, and just the sign matters: 10~20 becoming 8~25 gives
            // +3, so it counts as better.
            var more = after.min + after.max - before.min - before.max;
            return Tell(UIFormatKeys.UI_FORMAT_DAMAGE_WITH_ELEMENTAL, more, $"{Round(after.min)}~{Round(after.max)}", element, Round(before.min), Round(before.max));
        }
        if (then.GetDefendItem() is not null)
        {
            var ((_, before), (element, after)) = (now.GetArmorAmount(), then.GetArmorAmount());
            return Tell(UIFormatKeys.UI_FORMAT_ARMOR_AMOUNT, after - before, Round(after), element, Round(before), "");
        }
        return "";
    }

    private static string Tell(UIFormatKeys format, float more, string then, DamageElement? element, string from, string to)
    {
        // The element is the one after the work; null stands for the default element.
        var title = (element ?? GameInstance.Singleton.DefaultDamageElement).Title;
        var line = TextFormat.Format(LanguageManager.GetText(format.ToString()), title, from, to);
        // If the current line already ends with the new value, the change has vanished in
        // rounding, as with 100.2 and 100.4, which both read 100. An empty result then hides the
        // text.
        return line.EndsWith($" {then}", StringComparison.Ordinal) ? "" : $"{line} → <color={(more < 0 ? "bad" : "good")}>{then}</color>";
    }

    private static string Round(float amount) => TextFormat.Number(amount, "N0");
}
