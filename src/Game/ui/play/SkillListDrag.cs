using Torvane;

namespace Brevant;

/// <summary>Lets a skill be dragged out of a list onto a hotkey.</summary>
public sealed class SkillListDrag : Component
{
    protected override void OnStarted()
    {
        if (Get<UICharacterSkill>() is { } skill)
            Get<UICharacterSkillDragHandler>()?.SetupForSkills(skill);
    }
}
