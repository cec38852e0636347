using Torvane;

namespace Brevant;

/// <summary>
/// Chooses the quests that there is room for: those that only have to be handed in, then those that were taken, worked on or asked for
/// last. Each keeps its number until it's over, also while others take its place, and on every map: pins say the same, and players
/// remember them.
/// </summary>
internal sealed class RecentQuests
{
    private const int Free = 0;

    private static (string? Player, RecentQuests Quests) last = (null, new());

    private readonly Dictionary<int, (int Progress, int Turn)> known = [];
    private readonly List<int> numbered = [];
    private int turn;
    private int asked;

    /// <summary>Of whoever plays. Each map has new lists, but not new numbers.</summary>
    public static RecentQuests OfPlayer
    {
        get
        {
            if (GameInstance.PlayingCharacter is { } player && player.Id != last.Player)
                last = (player.Id, new());
            return last.Quests;
        }
    }

    public void PutForward(int quest)
    {
        if (known.TryGetValue(quest, out var entry))
            known[quest] = entry with { Turn = ++turn };
        asked = quest;
    }

    /// <summary>Counted from 0.</summary>
    public int FindPlace(int quest) => numbered.IndexOf(quest);

    /// <summary>Counted from 1. Whoever asks for an open one that has none gives it the first that is free.</summary>
    public int FindNumber(int quest)
    {
        if (!numbered.Contains(quest))
        {
            if (numbered.IndexOf(Free) is >= 0 and var free)
                numbered[free] = quest;
            else
                numbered.Add(quest);
        }
        return FindPlace(quest) + 1;
    }

    /// <summary>None: 0.</summary>
    /// <param name="regardsAsked">What is done for others on the way there changes nothing.</param>
    public int FindLatest(UICharacterQuestSelectionManager rows, bool regardsAsked = true)
    {
        var (latest, last) = (0, 0);
        for (var i = 0; i < rows.Count; i++)
        {
            if (rows.Get(i)?.Data is not { } quest || !known.TryGetValue(quest.dataId, out var entry))
                continue;
            if (regardsAsked && quest.dataId == asked && !quest.isComplete)
                return asked;
            if (entry.Turn > last)
                (latest, last) = (quest.dataId, entry.Turn);
        }
        return latest;
    }

    public List<CharacterQuest> Choose(List<CharacterQuest> found, int most)
    {
        ForgetOthers();
        // Of those that came with the character, the ones that are begun count as newer.
        foreach (var (quest, progress) in found.Select(entry => (entry.dataId, Measure(entry))).OrderBy(entry => entry.Item2 > 0))
        {
            if (known.TryGetValue(quest, out var before))
            {
                if (before.Progress == progress)
                    continue;
            }
            else if (progress == 0 && HasComeByItself(quest))
            {
                known[quest] = default; // nobody is about to do it yet
                continue;
            }
            else
            {
                asked = 0;
            }
            known[quest] = (progress, ++turn);
        }
        var recent = found.OrderByDescending(IsPayDue).ThenByDescending(entry => known[entry.dataId].Turn).Take(most).ToHashSet();
        Number(found.Where(recent.Contains));
        return [.. recent.OrderBy(entry => FindPlace(entry.dataId))];
    }

    private void Number(IEnumerable<CharacterQuest> shown)
    {
        foreach (var entry in shown)
            FindNumber(entry.dataId);
    }

    // What is over leaves its number to the next. Between two maps nobody has any.
    private void ForgetOthers()
    {
        if (GameInstance.PlayingCharacter is not { } player)
            return;
        for (var i = 0; i < numbered.Count; i++)
        {
            if (player.IndexOfQuest(numbered[i]) is not (>= 0 and var index) || player.Quests[index].isComplete)
                numbered[i] = Free;
        }
        if (player.IndexOfQuest(asked) < 0)
            asked = 0;
        foreach (var quest in known.Keys)
        {
            if (player.IndexOfQuest(quest) < 0)
                known.Remove(quest);
        }
    }

    private static bool IsPayDue(CharacterQuest entry) => entry.IsAllTasksDone(GameInstance.PlayingCharacter, out _);

    private static bool HasComeByItself(int quest) =>
        GameInstance.Quests[quest] is { repeatType: not QuestRepeatType.None } chore && QuestPlaces.FindGiver(chore) is null;

    private static int Measure(CharacterQuest entry)
    {
        var progress = 0;
        for (var i = entry.GetQuest()!.GetTasks(entry.randomTasksIndex).Length - 1; i >= 0; i--)
            progress += entry.GetProgress(GameInstance.PlayingCharacter, i, out _);
        return progress;
    }
}
