namespace Torvane;

public partial class UICharacterSkillDragHandler : SkillDragHandler<UICharacterSkill>;
