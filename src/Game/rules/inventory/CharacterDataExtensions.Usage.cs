/*
 * Checks, without changing the character, whether an inventory item, a skill carried by an item or
 * a skill of the character may be used. ValidateSkillItemToUse builds on ValidateUsableItemToUse
 * and then asks the skill itself, while ValidateSkillToUse starts from a skill's dataId. Callers
 * should go by the returned bool, as a refusal doesn't always set a message.
 */
namespace Torvane;

/// <summary>Whether an item or skill may be used now.</summary>
public static partial class CharacterDataExtensions
{
    public static bool ValidateUsableItemToUse(
        this ICharacterData data,
        int itemIndex,
        out IUsableItem? usableItem,
        out UITextKeys gameMessage
    )
    {
        usableItem = null;
        gameMessage = UITextKeys.NONE;
        // The index is tested first because each later branch reads that slot. The first failing
        // test decides the message, so a locked item is reported as locked even if it is also
        // cooling down.
        if (itemIndex < 0 || itemIndex >= data.NonEquipItems.Count)
            gameMessage = UITextKeys.UI_ERROR_INVALID_ITEM_INDEX;
        else if (data.NonEquipItems[itemIndex].IsLocked())
            gameMessage = UITextKeys.UI_ERROR_ITEM_IS_LOCKED;
        else if (data.NonEquipItems[itemIndex].IsEmptySlot() || data.NonEquipItems[itemIndex].GetUsableItem() is not { } usable)
            gameMessage = UITextKeys.UI_ERROR_INVALID_ITEM_DATA;
        else if (data.IndexOfSkillUsage(SkillUsageType.UsableItem, data.NonEquipItems[itemIndex].dataId) >= 0)
            gameMessage = UITextKeys.UI_ERROR_ITEM_IS_COOLING_DOWN;
        else
            usableItem = usable;
        return usableItem is not null;
    }

    public static bool ValidateSkillItemToUse(
        this ICharacterData data,
        int itemIndex,
        bool isLeftHand,
        uint targetObjectId,
        out ISkillItem? skillItem,
        out BaseSkill? skill,
        out int skillLevel,
        out UITextKeys gameMessage
    )
    {
        (skillItem, skill, skillLevel) = (null, null, 0);
        if (!data.ValidateUsableItemToUse(itemIndex, out var usable, out gameMessage))
            return false;
        // A usable item without a skill is refused with gameMessage still NONE.
        if (!usable.IsSkill() || usable is not ISkillItem item || !item.UsingSkill.Exists())
            return false;
        // The level comes from the item, so the character's own skills aren't consulted. The cast
        // throws for data that isn't a BaseCharacterEntity, such as a bare record.
        if (!item.UsingSkill.CanUse((BaseCharacterEntity)data, item.UsingSkillLevel, isLeftHand, targetObjectId, out gameMessage, true))
            return false;
        (skillItem, skill, skillLevel) = (item, item.UsingSkill, item.UsingSkillLevel);
        return true;
    }

    public static bool ValidateSkillToUse(
        this ICharacterData data,
        int dataId,
        bool isLeftHand,
        uint targetObjectId,
        out BaseSkill? skill,
        out int skillLevel,
        out UITextKeys gameMessage
    )
    {
        // Given values up front because the chain below stops at its first failure and may never
        // reach the calls that set them.
        skillLevel = 0;
        gameMessage = UITextKeys.NONE;
        // An unknown dataId, or a skill missing from the character's cached skills, ends here
        // without a message.
        return GameInstance.Skills.TryGetValue(dataId, out skill)
            && data.GetCaches().Skills.TryGetValue(skill, out skillLevel)
            && skill.CanUse((BaseCharacterEntity)data, skillLevel, isLeftHand, targetObjectId, out gameMessage);
    }
}
