namespace Torvane;

public partial class UIGuildSkillDragHandler : SkillDragHandler<UIGuildSkill>;
