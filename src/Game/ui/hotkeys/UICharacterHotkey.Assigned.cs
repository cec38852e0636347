/*
 * Finds what lies on a hotkey and decides what may be put there. The GetAssigned methods turn the
 * stored relateId into something the player has now, and return false when the type differs or a
 * lookup fails. The CanAssign methods hold a candidate against the settings of its bar,
 * UICharacterHotkeys; without a bar they refuse, and an empty filter list lets everything pass.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

// What lies on it, and what may.
public partial class UICharacterHotkey
{
    /// <summary>
    /// The skill is handed out only after the last lookup, so one that exists in the game but is
    /// missing from the character's cached skills gives null and false.
    /// </summary>
    public bool GetAssignedSkill([NotNullWhen(true)] out BaseSkill? skill, out int skillLevel)
    {
        (skill, skillLevel) = (null, 0);
        if (Data is { type: HotkeyType.Skill } hotkey
            && GameInstance.PlayingCharacter.GetCaches() is { } caches
            && GameInstance.Skills.TryGetValue(BaseGameData.MakeDataId(hotkey.relateId), out var known)
            && caches.Skills.TryGetValue(known, out skillLevel))
            skill = known;
        return skill is not null;
    }

    public bool GetAssignedGuildSkill([NotNullWhen(true)] out GuildSkill? guildSkill, out int level)
    {
        (guildSkill, level) = (null, 0);
        if (Data is { type: HotkeyType.GuildSkill } hotkey
            && GameInstance.JoinedGuild is { } guild
            && GameInstance.GuildSkills.TryGetValue(BaseGameData.MakeDataId(hotkey.relateId), out var known)
            && guild.TryGetSkillLevel(known.DataId, out level))
            guildSkill = known;
        return guildSkill is not null;
    }

    public bool GetAssignedItem(out InventoryType inventoryType, out int itemIndex, [NotNullWhen(true)] out CharacterItem? characterItem)
    {
        (inventoryType, itemIndex, characterItem) = (InventoryType.NonEquipItems, -1, null);
        if (Data is not { type: HotkeyType.Item } hotkey || GameInstance.PlayingCharacter is not { } player)
            return false;
        // The relateId is tried first as a kind of item. If it is one, the search ends here even
        // when the player has none left: the result is then false with a negative index.
        if (GameInstance.Items.TryGetValue(BaseGameData.MakeDataId(hotkey.relateId), out var kind))
        {
            itemIndex = player.IndexForHotkey(kind);
            if (itemIndex >= 0)
                characterItem = player.NonEquipItems[itemIndex];
            return characterItem is not null;
        }
        // Otherwise it is the id of one particular item, and the search also tells in which
        // inventory it lies.
        return player.FindItemById(hotkey.relateId, out inventoryType, out itemIndex, out _, out characterItem) && characterItem is not null;
    }

    public bool CanAssignCharacterSkill(CharacterSkill? characterSkill)
    {
        if (UICharacterHotkeys is not { doNotIncludeSkills: false } bar
            || characterSkill?.GetSkill() is not { canEquip: true } skill
            || !skill.IsAvailable(GameInstance.PlayingCharacter))
            return false;
        // Category and type must both pass. With one category listed and no types, any type in
        // that category will do.
        return (bar.filterCategories.Count == 0 || bar.filterCategories.Contains(skill.category))
            && (bar.filterSkillTypes.Count == 0 || bar.filterSkillTypes.Contains(skill.SkillType));
    }

    /// <summary>
    /// Without a guild the level is null, and null &gt; 0 is false.
    /// </summary>
    public bool CanAssignGuildSkill(GuildSkill? guildSkill) =>
        UICharacterHotkeys is { doNotIncludeGuildSkills: false } bar
        && guildSkill is not null
        && GameInstance.JoinedGuild?.GetSkillLevel(guildSkill.DataId) > 0
        && (bar.filterCategories.Count == 0 || bar.filterCategories.Contains(guildSkill.category));

    public bool CanAssignCharacterItem(CharacterItem? characterItem)
    {
        if (UICharacterHotkeys is not { doNotIncludeItems: false } bar || characterItem?.GetItem() is not { } item)
            return false;
        // Food and water are compared both ways: a food bar takes only food, and food goes on no
        // other bar. IsPotion works one way, so a potion may also lie on a bar without it.
        return (bar.filterCategories.Count == 0 || bar.filterCategories.Contains(item.category))
            && (bar.filterItemTypes.Count == 0 || bar.filterItemTypes.Contains(item.ItemType))
            && (!bar.IsPotion || item is PotionItem)
            && bar.IsFood == item is FoodItem
            && bar.IsWater == item is LiquidItem;
    }
}
