using System.Globalization;

namespace Torvane;

public static partial class PlayerCharacterDataExtensions
{
    // Two more take food and water by themselves.
    private const int HotkeyPlaces = 8;

    /// <summary>So that a new character finds what it can do on its keys: skills first, then what it can use.</summary>
    public static T SetFirstHotkeys<T>(this T character) where T : IPlayerCharacterData
    {
        foreach (var (skill, level) in character.GetCaches()!.Skills)
        {
            if (level > 0)
                character.AddHotkey(skill);
        }
        foreach (var item in character.NonEquipItems)
        {
            if (item.GetUsableItem() is not (null or FoodItem or LiquidItem))
                character.AddHotkey(HotkeyType.Item, item.GetItem()!.Id);
        }
        return character;
    }

    /// <summary>Raises a skill. A new one finds its place on the keys, or the player hears that there is none.</summary>
    public static bool LearnSkill(this IPlayerCharacterData character, out UITextKeys message, int dataId, int level = 1, int itemIndex = -1)
    {
        if (!character.AddSkill(out message, dataId, level, itemIndex))
            return false;
        var entry = character.Skills[character.Skills.IndexOf(dataId)];
        if (entry.level == level)
            character.FindKeyFor(entry.GetSkill()!);
        return true;
    }

    /// <summary>For a skill that is new, however it was learnt.</summary>
    public static void FindKeyFor(this IPlayerCharacterData character, BaseSkill skill)
    {
        if (!character.AddHotkey(skill) && character is BasePlayerCharacterEntity player)
            GameInstance.ServerGameMessageHandlers?.SendGameMessage(player.ConnectionId, UITextKeys.UI_NO_FREE_HOTKEY);
    }

    /// <summary>What a level alone gives, without a price, comes by itself.</summary>
    public static void LearnWhatLevelGives(this IPlayerCharacterData character)
    {
        foreach (var skill in character.GetDatabase()?.CacheSkillLevels.Keys.ToArray() ?? [])
        {
            if (skill.IsAttack
                && character.GetSkillLevel(skill.Id) == 0
                && skill.GetRequireCharacterLevel(0) > 0
                && skill.GetRequireCharacterSkillPoint(0) == 0)
                character.LearnSkill(out _, skill.DataId);
        }
    }

    // False if it needs a key and none is free. Rolling has a key of its own, and who talks to the dead calls them back.
    private static bool AddHotkey(this IPlayerCharacterData character, BaseSkill skill) =>
        skill is not { IsActive: true, canEquip: true, HarvestType: HarvestType.None } or DodgeRollSkill or SimpleResurrectionSkill
        || character.AddHotkey(HotkeyType.Skill, skill.Id);

    private static bool AddHotkey(this IPlayerCharacterData character, HotkeyType type, string relateId)
    {
        if (character.Hotkeys.Any(hotkey => hotkey.type == type && hotkey.relateId == relateId))
            return true;
        for (var place = 1; place <= HotkeyPlaces; place++)
        {
            var id = place.ToString(CultureInfo.InvariantCulture);
            if (character.IndexOfHotkey(id) >= 0)
                continue;
            character.Hotkeys.Add(new() { hotkeyId = id, type = type, relateId = relateId });
            return true;
        }
        return false;
    }
}
