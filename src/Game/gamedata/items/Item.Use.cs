/*
 * Carries out the use and the aiming of an item according to its itemType. UseItem picks the
 * method: potions, pets and mounts work for any character, while the attribute and skill kinds
 * need a player. Potions and pets take the item before they act, whereas the attribute and skill
 * methods pass itemIndex on to the character. Aiming goes to the build aim controller for
 * buildings and to the skill for skill items.
 */
namespace Torvane;

public partial class Item
{
    /// <summary>
    /// For a character that isn't a player, the &amp;&amp; gives false before the inner switch is
    /// reached. A type that neither switch names, such as Ammo, gives false as well.
    /// </summary>
    public bool UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem) => itemType switch
    {
        LegacyItemType.Potion => UseItemPotion(characterEntity, itemIndex, characterItem.level),
        LegacyItemType.Pet => UseItemPet(characterEntity, itemIndex, characterItem.level, characterItem.exp),
        LegacyItemType.Mount => UseItemMount(characterEntity, itemIndex, characterItem.level),
        _ => characterEntity is BasePlayerCharacterEntity player && itemType switch
        {
            LegacyItemType.AttributeIncrease => UseItemAttributeIncrease(player, itemIndex),
            LegacyItemType.AttributeReset => UseItemAttributeReset(player, itemIndex),
            LegacyItemType.SkillLearn => UseItemSkillLearn(player, itemIndex),
            LegacyItemType.SkillReset => UseItemSkillReset(player, itemIndex),
            _ => false,
        },
    };

    public bool UseItemPotion(BaseCharacterEntity character, int itemIndex, int level)
    {
        if (!UsableItem.TryTakeOne(character, itemIndex, level))
            return false;
        // The item's level becomes the buff's level, so a potion of level 3 applies its buff at 3.
        character.ApplyBuff(DataId, BuffType.PotionBuff, level, character.GetInfo(), null);
        return true;
    }

    /// <summary>The pet keeps what it has learnt.</summary>
    public bool UseItemPet(BaseCharacterEntity character, int itemIndex, int level, int exp)
    {
        if (!UsableItem.TryTakeOne(character, itemIndex, level))
            return false;
        // Level and exp came in as plain numbers, so they outlast the item that was just taken.
        PetItem.ReplacePet(character, DataId, level, exp);
        return true;
    }

    /// <summary>
    /// Takes no item here, unlike potions and pets. A level below 1 or an absent vehicle ends it
    /// before Mount.
    /// </summary>
    public bool UseItemMount(BaseCharacterEntity character, int itemIndex, int level)
    {
        if (level < 1 || !mountEntity.Exists() || !character.CanUseItem(true))
            return false;
        character.Mount(mountEntity);
        return true;
    }

    public bool UseItemAttributeIncrease(BasePlayerCharacterEntity character, int itemIndex)
    {
        if (!attributeAmount.attribute.Exists() || !character.CanUseItem(true))
            return false;
        // Refuse runs only if AddAttribute fails, and passes on its message. The cast drops the
        // fraction: an amount of 2.9 adds 2.
        return character.AddAttribute(out var message, attributeAmount.attribute.DataId, (int)attributeAmount.amount, itemIndex)
            || UsableItem.Refuse(character, message);
    }

    public bool UseItemAttributeReset(BasePlayerCharacterEntity character, int itemIndex) =>
        character.CanUseItem(true) && character.ResetAttributes(itemIndex);

    public bool UseItemSkillLearn(BasePlayerCharacterEntity character, int itemIndex)
    {
        if (!skillLevel.skill.Exists() || !character.CanUseItem(true))
            return false;
        // The message that LearnSkill sets is used only when learning fails.
        return character.LearnSkill(out var message, skillLevel.skill.DataId, skillLevel.level, itemIndex)
            || UsableItem.Refuse(character, message);
    }

    /// <summary>
    /// CanUseItem is asked first, so a character who can't use items resets nothing.
    /// </summary>
    public bool UseItemSkillReset(BasePlayerCharacterEntity character, int itemIndex) =>
        character.CanUseItem(true) && character.ResetSkills(itemIndex);

    /// <summary>
    /// The comparison with true turns the null of an item without an aimed skill into false.
    /// </summary>
    public bool HasCustomAimControls() =>
        itemType == LegacyItemType.Building || FindAimedSkill()?.HasCustomAimControls() == true;

    public AimPosition UpdateAimControls(Vector2 aimAxes, params object[] data) =>
        itemType == LegacyItemType.Building
            ? BasePlayerCharacterController.Singleton?.BuildAimController?.UpdateAimControls(aimAxes, buildingEntity) ?? default
            : FindAimedSkill()?.UpdateAimControls(aimAxes, skillLevel.level) ?? default;

    /// <summary>
    /// Must branch as UpdateAimControls does, or the aiming begun in one place would be ended in
    /// another.
    /// </summary>
    public void FinishAimControls(bool isCancel)
    {
        if (itemType == LegacyItemType.Building)
            BasePlayerCharacterController.Singleton?.BuildAimController?.FinishAimControls(isCancel);
        else
            FindAimedSkill()?.FinishAimControls(isCancel);
    }

    public bool IsChanneledAbility() => FindAimedSkill()?.IsChanneledAbility() == true;

    /// <summary>
    /// A SkillLearn item fills skillLevel too, but gets null here, since its skill is learnt and
    /// not aimed.
    /// </summary>
    private BaseSkill? FindAimedSkill() => itemType == LegacyItemType.Skill && skillLevel.skill.Exists() ? skillLevel.skill : null;
}
