using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A room fills up as it's raised.</summary>
public partial class HomeRoomLook : Component
{
    [Authored] private BaseSkill? skill;

    /// <summary>From the first level to the last.</summary>
    [Authored] private Sprite[] stages = [];

    protected override void OnCreated()
    {
        if (skill is null || stages.Length == 0)
            return;
        var level = GameInstance.PlayingCharacter?.GetSkillLevel(skill.Id) ?? 0;
        GetOrAdd<Image>().Sprite = stages[Math.Clamp((level - 1) * stages.Length / skill.maxLevel, 0, stages.Length - 1)];
    }
}
