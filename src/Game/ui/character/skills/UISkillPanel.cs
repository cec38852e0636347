namespace Torvane;

/// <summary>The page of the character's skills.</summary>
public partial class UISkillPanel : UIBase
{
    public UICharacterSkills uiCharacterSkill = null!;

    public UICharacterSkills UICharacterSkill => uiCharacterSkill;
}
