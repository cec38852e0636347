using Brevant;
using Engine.Widgets;

namespace Screens;

/// <summary>Buttons that are seen and switched off, and keep their reason to themselves.</summary>
internal static class SilentButtons
{
    public static IEnumerable<string> Find() =>
        from button in Scenes.FindAll<Button>()
        where button is { CanBeUsed: false, Refusal: "" }
            && button.Get<NameTip>() is not { whenOff.Length: > 0 } && button.Get<WhyOff>() is not { whenOff.Length: > 0 }
        let words = button.GameObject.GetInChildren<Label>()?.Text ?? ""
        where words.Length > 1 || button.Get<NameTip>() is not null // an arrow beside a number needs none
        select $"'{words}' ({button.GameObject.Name})";
}
