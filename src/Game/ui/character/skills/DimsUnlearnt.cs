using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A skill that the player hasn't learnt and can't learn yet is pale in the list.</summary>
public sealed class DimsUnlearnt : Component
{
    [Authored] private UICharacterSkill skill = null!;
    [Authored] private WidgetGroup dimmed = null!;

    protected override void OnFrame() => dimmed.IsPale = skill.Data.targetLevel <= 0 && !skill.IsCanUpLevel;
}
