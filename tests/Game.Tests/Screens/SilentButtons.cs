using Brevant;
using Engine.Widgets;

namespace Screens;

/// <summary>Buttons that are seen and switched off, and keep their reason to themselves.</summary>
internal static class SilentButtons
{
    public static IEnumerable<string> Find() =>
        from button in Scenes.FindAll<Button>()
        where button is { CanBeUsed: false, IsBusy: false, Refusal: "" }
        let words = button.GameObject.GetInChildren<Label>()?.Text ?? ""
        select $"'{words}' ({button.GameObject.Name})";
}
