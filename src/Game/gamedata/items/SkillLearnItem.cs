namespace Torvane;

public partial class SkillLearnItem : BaseItem
{
    public BaseSkill? usingSkill;

    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_SKILL);

    public override ItemType ItemType => ItemType.Skill;

    public BaseSkill? UsingSkill => usingSkill;

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        GameInstance.AddSkills([usingSkill]);
    }
}
