/*
 * Holds a skill and the level to cast it at, and hands aiming over to that skill. Without a skill
 * it behaves like an item that isn't aimed.
 */
namespace Torvane;

/// <summary>Casts a skill that its user needn't know.</summary>
public partial class SkillItem : UsableItem, ISkillItem
{
    public BaseSkill? usingSkill;
    public int usingSkillLevel;

    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_SKILL);

    public override ItemType ItemType => ItemType.Skill;

    public BaseSkill? UsingSkill => usingSkill;

    public int UsingSkillLevel => usingSkillLevel;

    public override bool HasCustomAimControls() => usingSkill.Exists() && usingSkill.HasCustomAimControls();

    /// <summary>
    /// Aims at the item's own level, whatever level of the skill the user may have.
    /// </summary>
    public override AimPosition UpdateAimControls(Vector2 aimAxes, params object[] data) =>
        usingSkill.Exists() ? usingSkill.UpdateAimControls(aimAxes, usingSkillLevel) : default;

    public override void FinishAimControls(bool isCancel)
    {
        if (usingSkill.Exists())
            usingSkill.FinishAimControls(isCancel);
    }

    public override bool IsChanneledAbility() => usingSkill.Exists() && usingSkill.IsChanneledAbility();

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        // Registers the skill along with the item, so it needn't be registered elsewhere.
        GameInstance.AddSkills([usingSkill]);
    }
}
