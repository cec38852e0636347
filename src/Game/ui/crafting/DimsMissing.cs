using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What can't be made now is faint in the list.</summary>
public sealed class DimsMissing : Component
{
    private const float Faint = 0.45f;
    private const float SecondsBetweenLooks = 0.5f;

    [Authored] private UIItemCraft recipe = null!;
    [Authored] private WidgetGroup dimmed = null!;
    [Authored] private Image? button;
    [Authored] private PlainLook? buttonWhenMissing;

    private double next;
    private BaseItemCraft? shown;

    protected override void OnFrame()
    {
        if (Time.Now < next && shown == recipe.Data)
            return;
        (next, shown) = (Time.Now + SecondsBetweenLooks, recipe.Data);
        var isPossible = GameInstance.PlayingCharacter is { } player && recipe.Data?.CanCraft(player) == true;
        dimmed.Opacity = isPossible ? 1 : Faint;
        buttonWhenMissing?.Show(button, !isPossible);
    }
}
