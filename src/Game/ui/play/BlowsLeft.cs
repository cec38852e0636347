/*
 * Asks the target each frame how many blows this player still needs, but rewrites the label only
 * when that number or the language changes.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Beside the name of a tree or a boulder: how many blows it still takes.</summary>
public sealed class BlowsLeft : Component
{
    [Authored] private UIDamageableEntity work = null!;
    [Authored] private Label text = null!;

    private (int Blows, string? Language) shown;

    protected override void OnFrame()
    {
        // Any other target, a plant that is gone or a missing player gives 0, which hides the
        // label.
        var blows = work.Data is HarvestableEntity plant && plant.Exists() && GameInstance.PlayingCharacterEntity is { } player ? plant.CountBlowsLeft(player) : 0;
        var now = (blows, LanguageManager.CurrentLanguageKey);
        if (shown == now)
            return;
        shown = now;
        text.GameObject.SetActive(blows > 0);
        text.Text = TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_BLOWS_LEFT"), blows);
    }
}
