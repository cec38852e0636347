using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A skill that the player hasn't learnt is faint in the list; the button to learn it isn't.</summary>
public sealed class DimsUnlearnt : Component
{
    private const float Faint = 0.45f;

    [Authored] private UICharacterSkill skill = null!;
    [Authored] private WidgetGroup picture = null!;
    [Authored] private Label[] words = [];

    protected override void OnFrame()
    {
        var opacity = skill.Data.targetLevel > 0 ? 1 : Faint;
        picture.Opacity = opacity;
        foreach (var word in words)
            word.Opacity = opacity;
    }
}
