namespace Torvane;

public partial class UICharacterQuestsUtils
{
    /// <summary>The quests that are to be seen, in their order. The wanted categories are put into the form in which they are compared.</summary>
    public static List<CharacterQuest> GetFilteredList(
        IList<CharacterQuest> list, bool showOnlyTrackingQuests, bool showAllWhenNoTrackedQuests, bool hideCompleteQuest, List<string> filterCategories)
    {
        for (var i = 0; i < filterCategories.Count; i++)
            filterCategories[i] = Normalize(filterCategories[i]);
        var showsUntracked = !showOnlyTrackingQuests || showAllWhenNoTrackedQuests && !list.Any(entry => entry.isTracking && entry.GetQuest() is not null);
        List<CharacterQuest> found = [];
        foreach (var entry in list)
        {
            if (entry.GetQuest() is { } quest
                && (filterCategories.Count == 0 || filterCategories.Contains(Normalize(quest.category)))
                && (entry.isTracking || showsUntracked)
                && !(hideCompleteQuest && entry.isComplete))
                found.Add(entry);
        }
        return found;
    }

    private static string Normalize(string? category) => (category ?? "").Trim().ToLowerInvariant();
}
