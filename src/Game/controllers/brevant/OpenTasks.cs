namespace Torvane;

/// <summary>What a character's quests still ask for, or his first house.</summary>
internal static class OpenTasks
{
    public static bool Want(HarvestableEntity work, BasePlayerCharacterEntity character)
    {
        for (var i = 0; i < character.Quests.Count; i++)
        {
            if (character.Quests[i] is { isComplete: false } entry
                && Brevant.QuestPlaces.Of(entry) is { Place: not null, IsWanted: { } isWanted }
                && isWanted(work))
                return true;
        }
        return HouseNeeds.AreMetBy(work, character);
    }

    public static bool Want(ItemDropEntity drop, BasePlayerCharacterEntity character) => character.IsSentFor(drop);

    /// <summary>For itself, or for what it may leave.</summary>
    public static bool Want(BaseMonsterCharacterEntity beast, BasePlayerCharacterEntity character) => character.IsSentFor(beast);
}
