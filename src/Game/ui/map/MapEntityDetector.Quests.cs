using Brevant;
using Engine.Widgets;

namespace Torvane;

// What the player is asked for comes before whoever else is found here.
public partial class MapEntityDetector
{
    private const float BetweenLooks = 0.5f;

    private readonly Dictionary<int, (Toggle Toggle, TextWrapper? Distance)> quests = [];

    // Whatever is new among them is what he looks for on the map.
    private readonly HashSet<int> knownQuests = [];

    private float untilLook;

    private void ListQuests()
    {
        untilLook = BetweenLooks;
        var chosen = isChosen && lastChosen.Exists() ? quests.FirstOrDefault(entry => entry.Value.Toggle == lastChosen).Key : 0;
        foreach (var entry in quests.Values)
            entry.Toggle.GameObject.Destroy();
        quests.Clear();
        Toggle? latest = null;
        foreach (var (entry, number, place) in QuestsOnMap.Find())
        {
            var (quest, way) = (entry.GetQuest()!, QuestPlaces.Of(entry));
            if (Add(uiContainerQuests, quest.Title, quest.Description, QuestsOnMap.TellDistance(number, place), null, () => (targetPosition, goal, targetFriend) = (place, way, null), uiMapQuestPrefab) is not { } toggle)
                continue;
            toggle.GameObject.GetInChildren<NumberedPin>()?.Number = number;
            quests.Add(entry.dataId, (toggle, toggle.GameObject.GetAllInChildren<TextWrapper>() is [_, var distance, ..] ? distance : null));
            if (knownQuests.Add(entry.dataId))
                latest = toggle;
        }
        uiContainerQuests?.GameObject.SetActive(quests.Count > 0);
        if (latest is not null && !LeadsToPin)
            BeginWithFirst();
        else if (quests.TryGetValue(chosen, out var again))
            again.Toggle.IsOn = true;
        else if (chosen != 0)
            BeginWithFirst(); // it's done
    }

    // Their places may be found after the map has opened.
    private void FollowQuests()
    {
        untilLook -= Time.UnscaledDelta;
        if (untilLook > 0)
            return;
        untilLook = BetweenLooks;
        var found = QuestsOnMap.Find();
        foreach (var (entry, number, place) in found)
        {
            if (!quests.TryGetValue(entry.dataId, out var shown))
            {
                ListQuests();
                return;
            }
            shown.Distance?.text = QuestsOnMap.TellDistance(number, place);
        }
        if (found.Count != quests.Count)
            ListQuests();
    }
}
