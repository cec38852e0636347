using System.Globalization;

namespace Torvane;

public static partial class PlayerCharacterDataExtensions
{
    private const int HotkeyPlaces = 10;

    /// <summary>So that a new character finds what it can do on its keys: skills first, then what it can eat, drink or use.</summary>
    public static T SetFirstHotkeys<T>(this T character) where T : IPlayerCharacterData
    {
        foreach (var (skill, level) in character.GetCaches()!.Skills)
        {
            // Rolling has a key of its own.
            if (level > 0 && skill is { IsActive: true, canEquip: true, HarvestType: HarvestType.None } and not DodgeRollSkill)
                character.AddHotkey(HotkeyType.Skill, skill.Id);
        }
        foreach (var item in character.NonEquipItems)
        {
            if (item.GetUsableItem() is not null)
                character.AddHotkey(HotkeyType.Item, item.GetItem()!.Id);
        }
        return character;
    }

    private static void AddHotkey(this IPlayerCharacterData character, HotkeyType type, string relateId)
    {
        var place = character.Hotkeys.Count + 1;
        if (place <= HotkeyPlaces)
            character.Hotkeys.Add(new() { hotkeyId = place.ToString(CultureInfo.InvariantCulture), type = type, relateId = relateId });
    }
}
