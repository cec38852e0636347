namespace Torvane;

public static partial class PlayerCharacterDataExtensions
{
    /// <summary>Fits a stored character to the game as it is now. Nothing that it paid for is lost.</summary>
    public static T ValidateCharacterData<T>(this T character) where T : IPlayerCharacterData
    {
        if (!GameInstance.PlayerCharacters.TryGetValue(character.DataId, out var playerCharacter))
            return character;
        character.ValidateAttributes();
        character.ValidateSkills(playerCharacter.CacheSkillLevels);

        var returning = new List<CharacterItem>();
        var weapons = character.EquipWeapons;
        weapons.rightHand = KeepEquipment(weapons.rightHand, returning);
        weapons.leftHand = KeepEquipment(weapons.leftHand, returning);
        // In the world nobody wears anything but armour, nor two pieces at one place: what is left here then would be lost.
        var places = new HashSet<(string, byte)>();
        for (var i = character.EquipItems.Count - 1; i >= 0; i--)
        {
            var item = character.EquipItems[i];
            if (item.GetArmorItem() is { } armor && places.Add((armor.GetEquipPosition(), item.equipSlotIndex)))
                continue;
            if (item.NotEmptySlot())
                returning.Add(item);
            character.EquipItems.RemoveAt(i);
        }
        foreach (var item in returning)
            character.AddOrSetNonEquipItems(item);
        character.FillEmptySlots();
        DevExtUtils.InvokeStaticDevExtMethods(ClassType, "ValidateCharacterData", character);
        return character;
    }

    private static void ValidateAttributes(this IPlayerCharacterData character)
    {
        var known = new HashSet<int>();
        var refund = 0;
        for (var i = character.Attributes.Count - 1; i >= 0; i--)
        {
            var entry = character.Attributes[i];
            if (entry.GetAttribute() is not null && known.Add(entry.dataId))
                continue;
            refund += entry.amount;
            character.Attributes.RemoveAt(i);
        }
        character.StatPoint += refund;
        foreach (var attribute in GameInstance.Attributes.Values)
        {
            if (known.Add(attribute.DataId))
                character.Attributes.Add(CharacterAttribute.Create(attribute, 0));
        }
    }

    private static void ValidateSkills(this IPlayerCharacterData character, Dictionary<BaseSkill, int> ofClass)
    {
        var known = new HashSet<int>();
        var refund = 0;
        for (var i = character.Skills.Count - 1; i >= 0; i--)
        {
            var entry = character.Skills[i];
            if (entry.GetSkill() is { } skill && (ofClass.ContainsKey(skill) || IsFromABook(skill)) && known.Add(entry.dataId))
                continue;
            refund += entry.level;
            character.Skills.RemoveAt(i);
        }
        character.SkillPoint += refund;
        foreach (var skill in ofClass.Keys)
        {
            if (known.Add(skill.DataId))
                character.Skills.Add(CharacterSkill.Create(skill, 0));
        }
    }

    // No class lists what only books teach.
    private static bool IsFromABook(BaseSkill skill) => GameInstance.Items.Values.Any(item => item is SkillLearnItem book && book.UsingSkill == skill);

    private static CharacterItem KeepEquipment(CharacterItem item, List<CharacterItem> returning)
    {
        if (item.GetEquipmentItem() is not null)
            return item;
        if (item.NotEmptySlot())
            returning.Add(item);
        return CharacterItem.Empty;
    }
}
