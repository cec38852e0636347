using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A skill that the player hasn't learnt is pale in the list; the button to learn it isn't.</summary>
public sealed class DimsUnlearnt : Component
{
    [Authored] private UICharacterSkill skill = null!;
    [Authored] private WidgetGroup dimmed = null!;

    protected override void OnFrame() => dimmed.IsPale = skill.Data.targetLevel <= 0;
}
