namespace Torvane;

// Attributes and skills: paid for by the caller with points, or here with one item of the inventory.
public static partial class PlayerCharacterDataExtensions
{
    public static bool AddAttribute(
        this IPlayerCharacterData character, out UITextKeys gameMessage, int dataId, int amount = 1, int itemIndex = -1)
    {
        if (!GameInstance.Attributes.TryGetValue(dataId, out var attribute))
        {
            gameMessage = UITextKeys.UI_ERROR_INVALID_ATTRIBUTE_DATA;
            return false;
        }
        var index = character.Attributes.IndexOf(dataId);
        var entry = index >= 0 ? character.Attributes[index] : CharacterAttribute.Create(dataId, 0);
        if (!attribute.CanIncreaseAmount(character, entry.amount + amount - 1, out gameMessage, itemIndex < 0)
            || !character.PayWithItem(itemIndex))
            return false;
        entry.amount += amount;
        character.Attributes.Put(index, entry);
        return true;
    }

    public static bool AddSkill(
        this IPlayerCharacterData character, out UITextKeys gameMessageType, int dataId, int level = 1, int itemIndex = -1)
    {
        if (!GameInstance.Skills.TryGetValue(dataId, out var skill))
        {
            gameMessageType = UITextKeys.UI_ERROR_INVALID_SKILL_DATA;
            return false;
        }
        var index = character.Skills.IndexOf(dataId);
        var entry = index >= 0 ? character.Skills[index] : CharacterSkill.Create(dataId, 0);
        if (!skill.CanLevelUp(character, entry.level + level - 1, out gameMessageType, itemIndex < 0, itemIndex < 0)
            || !character.PayWithItem(itemIndex))
            return false;
        entry.level += level;
        character.Skills.Put(index, entry);
        return true;
    }

    /// <summary>What the step from this level to the next takes. Whoever calls has asked the skill whether it may rise.</summary>
    public static void PayForLevel(this IPlayerCharacterData character, BaseSkill skill, int level)
    {
        character.SkillPoint -= skill.GetRequireCharacterSkillPoint(level);
        character.Gold -= skill.GetRequireCharacterGold(level);
        character.DecreaseCurrencies(skill.GetRequireCurrencyAmounts(level));
        character.DecreaseItems(skill.GetRequireItemAmounts(level));
    }

    public static void ReturnPriceOfLevel(this IPlayerCharacterData character, BaseSkill skill, int level)
    {
        character.SkillPoint += skill.GetRequireCharacterSkillPoint(level);
        character.Gold += skill.GetRequireCharacterGold(level);
        character.IncreaseCurrencies(skill.GetRequireCurrencyAmounts(level));
        foreach (var (item, amount) in skill.GetRequireItemAmounts(level))
            character.IncreaseItems(CharacterItem.Create(item, 1, amount));
    }

    /// <summary>Gives back the points of all attributes that allow it.</summary>
    public static bool ResetAttributes(this IPlayerCharacterData character, int itemIndex = -1)
    {
        if (!character.PayWithItem(itemIndex))
            return false;
        var points = 0;
        for (var i = character.Attributes.Count - 1; i >= 0; i--)
        {
            var entry = character.Attributes[i];
            if (entry.GetAttribute() is { cannotReset: true })
                continue;
            points += entry.amount;
            character.Attributes.RemoveAt(i);
        }
        character.StatPoint += points;
        return true;
    }

    /// <summary>Gives back the points of all skills that allow it.</summary>
    public static bool ResetSkills(this IPlayerCharacterData character, int itemIndex = -1)
    {
        if (!character.PayWithItem(itemIndex))
            return false;
        var points = 0;
        for (var i = character.Skills.Count - 1; i >= 0; i--)
        {
            var entry = character.Skills[i];
            var skill = entry.GetSkill();
            if (skill is { cannotReset: true })
                continue;
            for (var level = 0; skill is not null && level < entry.level; level++)
                points += Numbers.CeilToInt(skill.GetRequireCharacterSkillPoint(level));
            character.Skills.RemoveAt(i);
        }
        character.SkillPoint += points;
        return true;
    }

    private static bool PayWithItem(this IPlayerCharacterData character, int itemIndex)
    {
        if (itemIndex < 0)
            return true;
        if (!character.DecreaseItemsByIndex(itemIndex, 1, false))
            return false;
        character.FillEmptySlots();
        return true;
    }

    // Writing an entry back tells the owner of a living character.
    private static void Put<T>(this IList<T> list, int index, T entry)
    {
        if (index >= 0)
            list[index] = entry;
        else
            list.Add(entry);
    }
}
