namespace Torvane;

public partial class UICharacterQuestsUtils
{
    /// <summary>What may stand beside the world: what is marked, or all while nothing is.</summary>
    public static List<CharacterQuest> FindInSight(IPlayerCharacterData player) => GetFilteredList(player.Quests, true, true, true, []);

    /// <summary>The quests that are to be seen, in their order. The wanted categories are put into the form in which they are compared.</summary>
    public static List<CharacterQuest> GetFilteredList(
        IList<CharacterQuest> list, bool showOnlyTrackingQuests, bool showAllWhenNoTrackedQuests, bool hideCompleteQuest, List<string> filterCategories)
    {
        CategoryFilter.Prepare(filterCategories);
        // The mark of a quest that isn't listed any more must not hide the others.
        var showsUntracked = !showOnlyTrackingQuests || showAllWhenNoTrackedQuests
            && !list.Any(entry => entry.isTracking && entry.GetQuest() is not null && !(hideCompleteQuest && entry.isComplete));
        List<CharacterQuest> found = [];
        foreach (var entry in list)
        {
            if (entry.GetQuest() is { } quest
                && filterCategories.Allows(quest.category)
                && (entry.isTracking || showsUntracked)
                && !(hideCompleteQuest && entry.isComplete))
                found.Add(entry);
        }
        return found;
    }
}
