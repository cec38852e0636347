/*
 * Lets a player learn a skill at level 1 by using up one unit. CanHelp decides whether there is
 * anything to learn, and UseItem asks it before it takes the unit, adds the skill, finds a key for
 * it and reports success.
 */
namespace Torvane;

/// <summary>A book that teaches a skill.</summary>
public partial class SkillLearnItem : UsableItem
{
    public BaseSkill? usingSkill;

    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_SKILL);

    public override ItemType ItemType => ItemType.Skill;

    public BaseSkill? UsingSkill => usingSkill;

    public override bool CanHelp(BasePlayerCharacterEntity user, out UITextKeys why)
    {
        // An unregistered skill is reported before an already learnt one.
        why = usingSkill is null || !GameInstance.Skills.ContainsKey(usingSkill.DataId) ? UITextKeys.UI_ERROR_INVALID_SKILL_DATA
            : user.IndexOfSkill(usingSkill.DataId) >= 0 ? UITextKeys.UI_ERROR_DISALLOW_SKILL_LEVEL_UP
            : UITextKeys.NONE;
        return why == UITextKeys.NONE;
    }

    /// <param name="itemIndex">Negative if nothing is to be taken.</param>
    public override bool UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem)
    {
        if (characterEntity is not BasePlayerCharacterEntity player || !usingSkill.Exists() || !player.CanUseItem(true))
            return false;
        if (!CanHelp(player, out var why))
            return Refuse(player, why);
        // TakeOne suffices, as CanUseItem was asked above; the item's level isn't looked at.
        if (itemIndex >= 0 && !TakeOne(player, itemIndex))
            return false;
        player.Skills.Add(CharacterSkill.Create(usingSkill, 1));
        player.FindKeyFor(usingSkill);
        Tell(player, UITextKeys.NONE);
        return true;
    }

    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        // CanHelp refuses a skill that GameInstance.Skills doesn't hold, so it is registered here.
        GameInstance.AddSkills([usingSkill]);
    }
}
