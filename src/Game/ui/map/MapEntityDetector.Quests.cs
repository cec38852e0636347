using Brevant;
using Engine.Widgets;

namespace Torvane;

// What the player is asked for comes before whoever else is found here.
public partial class MapEntityDetector
{
    private readonly Dictionary<int, Toggle> quests = [];

    private void ListQuests()
    {
        var chosen = isChosen && lastChosen.Exists() ? quests.FirstOrDefault(entry => entry.Value == lastChosen).Key : 0;
        foreach (var entry in quests.Values)
            entry.GameObject.Destroy();
        quests.Clear();
        foreach (var row in QuestDistance.InOrder)
        {
            if (row.Quest is not { } entry || entry.GetQuest() is not { } quest || row.Place is not { } place)
                continue;
            var way = QuestPlaces.Of(entry);
            if (Add(uiContainerQuests, quest.Title, quest.Description, row.Get<Label>()!.Text, null, () => (targetPosition, goal, targetFriend) = (place, way, null), uiMapQuestPrefab) is not { } toggle)
                continue;
            toggle.GameObject.GetInChildren<NumberedPin>()?.Number = row.Number;
            quests.Add(entry.dataId, toggle);
        }
        uiContainerQuests?.GameObject.SetActive(quests.Count > 0);
        if (chosen == 0)
            return;
        if (quests.TryGetValue(chosen, out var again))
            again.IsOn = true;
        else
            BeginWithFirst(); // it's done
    }
}
