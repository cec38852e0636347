/*
 * Keeps the quest rows of the map's list in step with QuestsOnMap. ListQuests destroys and
 * rebuilds all rows, then restores the choice or begins anew. FollowQuests runs each frame but
 * looks only every half second: it refreshes distances in place and calls for a rebuild when the
 * rows no longer match. FindQuest leads from a pressed pin back to its row.
 */
using Brevant;
using Engine.Widgets;

namespace Torvane;

// What the player is asked for comes before whoever else is found here.
public partial class MapEntityDetector
{
    private const float BetweenLooks = 0.5f;

    // Of whoever has work for a player who has nothing to do, among the quests.
    private const int NextStepEntry = -1;

    /// <summary>
    /// Keyed by the quest's dataId, or by NextStepEntry.
    /// </summary>
    private readonly Dictionary<int, (Toggle Toggle, TextWrapper? Distance)> quests = [];

    // Whatever is new among them is what he looks for on the map.
    private readonly HashSet<int> knownQuests = [];

    private float untilLook;

    private void ListQuests()
    {
        untilLook = BetweenLooks;
        // Must be read before the rows are destroyed. It is 0 when nothing was chosen or the
        // choice is no quest, as that is the default key.
        var chosen = isChosen && lastChosen.Exists() ? quests.FirstOrDefault(entry => entry.Value.Toggle == lastChosen).Key : 0;
        foreach (var entry in quests.Values)
            entry.Toggle.GameObject.Destroy();
        quests.Clear();
        // Ids stay in knownQuests when their rows go, so the count grows only for a quest never
        // listed before; one that returns doesn't take the choice away.
        var before = knownQuests.Count;
        foreach (var (entry, number, place) in QuestsOnMap.Find())
        {
            var quest = entry.GetQuest()!;
            var isDone = entry.IsAllTasksDone(GameInstance.PlayingCharacter, out var endsWithTalk) && !endsWithTalk; // that is still to come
            var story = isDone && QuestPlaces.FindGiver(quest) is { } giver
                ? TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_TALK_TO"), giver.Title)
                : quest.Description;
            ListQuest(entry.dataId, isDone ? $"<color=good>{quest.Title}</color>" : quest.Title, story, number, place, QuestPlaces.Of(entry));
            if (isDone)
                quests[entry.dataId].Toggle.Transform.Find("Done")?.GameObject.SetActive(true);
        }
        if (NextStep.ForIdle is { npcEntity: { } somebody, Offer: { } offer })
            ListQuest(NextStepEntry, NextStep.Tell(somebody), offer.DescribeTo(GameInstance.PlayingCharacter), 0, somebody.EntityTransform.Position, null);
        // Add switches the container on for each row, so this only has to hide it when there are
        // none.
        uiContainerQuests?.GameObject.SetActive(quests.Count > 0);
        if (knownQuests.Count > before && !LeadsToPin)
            BeginWithFirst();
        else if (quests.TryGetValue(chosen, out var again))
            again.Toggle.IsOn = true;
        else if (chosen != 0)
            BeginWithFirst(); // it's done
    }

    private Toggle? FindQuest(Vector3 pinned)
    {
        foreach (var (entry, _, place) in QuestsOnMap.Find())
        {
            // Compared along the map plane, and only a quest that has a row counts.
            if (MapPlane.Along(place - pinned).Length() < SamePin && quests.TryGetValue(entry.dataId, out var shown))
                return shown.Toggle;
        }
        return null;
    }

    private void ListQuest(int id, string name, string story, int number, Vector3 place, IGoal? way)
    {
        // The row keeps its place and way for when it is switched on; clearing targetFriend
        // matters because travelling prefers a friend to a goal.
        if (Add(uiContainerQuests, name, story, QuestsOnMap.TellDistance(number, place), null, () => (targetPosition, goal, targetFriend) = (place, way, null), uiMapQuestPrefab) is not { } toggle)
            return;
        toggle.GameObject.GetInChildren<NumberedPin>()?.Number = number;
        // The second text holds the distance, which FollowQuests rewrites later. An id may be
        // added only once between clearings, or Add throws.
        quests.Add(id, (toggle, toggle.GameObject.GetAllInChildren<TextWrapper>() is [_, var distance, ..] ? distance : null));
        knownQuests.Add(id);
    }

    // Their places may be found after the map has opened.
    private void FollowQuests()
    {
        untilLook -= Time.UnscaledDelta;
        if (untilLook > 0)
            return;
        untilLook = BetweenLooks;
        foreach (var (friend, row) in friends)
            TellState(friend, row);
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
        // The loop above notices new quests, this one those that went: two found against three
        // rows, with nobody in ForIdle, means a rebuild.
        if (found.Count + (NextStep.ForIdle is null ? 0 : 1) != quests.Count)
            ListQuests();
    }
}
