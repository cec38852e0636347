namespace Torvane;

public static partial class PlayerCharacterDataExtensions
{
    public static T SetNewPlayerCharacterData<T>(this T character, string characterName, int dataId, int entityId, int factionId)
        where T : IPlayerCharacterData
    {
        var instance = GameInstance.Singleton;
        var setting = instance.newCharacterSetting;
        return setting.Exists()
            ? character.SetNewPlayerCharacterData(
                GameInstance.PlayerCharacters, GameInstance.Attributes, setting.startGold, setting.startItems, characterName, dataId, entityId, factionId)
            : character.SetNewPlayerCharacterData(
                GameInstance.PlayerCharacters, GameInstance.Attributes, instance.startGold, instance.startItems, characterName, dataId, entityId, factionId);
    }

    /// <summary>Makes an empty record a new character of a class. Its id and its user are up to the caller.</summary>
    public static T SetNewPlayerCharacterData<T>(
        this T character, Dictionary<int, PlayerCharacter> playerCharacters, Dictionary<int, Attribute> attributes, int startGold,
        IEnumerable<ItemAmount> startItems, string characterName, int dataId, int entityId, int factionId)
        where T : IPlayerCharacterData
    {
        if (!playerCharacters.TryGetValue(dataId, out var playerCharacter))
            return character;
        character.DataId = dataId;
        character.EntityId = entityId;
        character.CharacterName = characterName;
        character.Level = 1;
        foreach (var attribute in attributes.Values)
            character.Attributes.Add(CharacterAttribute.Create(attribute, 0));
        foreach (var skill in playerCharacter.CacheSkillLevels.Keys)
            character.Skills.Add(CharacterSkill.Create(skill, 0));

        character.FillWeaponSetsIfNeeded(character.EquipWeaponSet);
        var weapons = new EquipWeapons();
        if (playerCharacter.RightHandEquipItem is { } rightHand)
            weapons.rightHand = CharacterItem.Create(rightHand);
        if (playerCharacter.LeftHandEquipItem is { } leftHand)
            weapons.leftHand = CharacterItem.Create(leftHand);
        character.EquipWeapons = weapons;
        foreach (var armor in playerCharacter.ArmorItems)
        {
            if (armor is not null)
                character.EquipItems.Add(CharacterItem.Create(armor));
        }
        foreach (var start in startItems.Concat(playerCharacter.StartItems))
            character.AddStartItem(start);
        character.FillEmptySlots();

        character.FactionId = factionId; // some make healthier
        var stats = character.GetCaches()!.Stats;
        character.CurrentHp = (int)stats.hp;
        character.CurrentMp = (int)stats.mp;
        character.CurrentStamina = (int)stats.stamina;
        character.CurrentFood = (int)stats.food;
        character.CurrentWater = (int)stats.water;
        character.Gold = startGold;

        // The faction may decide where it starts.
        playerCharacter.GetStartMapAndTransform(character, out var startMap, out var position, out var rotation);
        character.CurrentMapName = character.RespawnMapName = startMap?.Id ?? "";
        character.CurrentPosition = character.RespawnPosition = position;
        character.CurrentRotation = rotation;
        DevExtUtils.InvokeStaticDevExtMethods(ClassType, "SetNewCharacterData", character, characterName, dataId, entityId);
        return character;
    }

    // What doesn't fit into the bag is left out.
    private static void AddStartItem(this IPlayerCharacterData character, ItemAmount start)
    {
        if (!start.item.Exists())
            return;
        var stack = Math.Max(start.item.MaxStack, 1);
        for (var amount = start.amount; amount > 0; amount -= stack)
        {
            var part = Math.Min(amount, stack);
            if (!character.IncreasingItemsWillOverwhelming(start.item.DataId, part))
                character.AddOrSetNonEquipItems(CharacterItem.Create(start.item, 1, part));
        }
    }
}
