/*
 * Shows messages about accepted quests and task progress by comparing the player's quests with
 * stored records. Setup takes a snapshot into comparingQuests and subscribes to the player; from
 * then on OnQuestsOperation adds and drops records and passes changed quests to Compare. Compare
 * goes through the tasks with TellProgress, which updates the record, lets Describe word the
 * message and Tell show it. TellAccepted announces a quest taken on, together with its first open
 * task. Replace keeps at most one counted message per task in counts. Desetup ends the
 * subscription and also runs on destruction.
 */
using Engine.Net;

namespace Torvane;

/// <summary>
/// Says what has just been taken on and what has come a step further. It remembers how everything stood, because lists only
/// tell that something has changed. What arrives with the character is no news.
/// </summary>
public partial class UIQuestNotificationManager : Component
{
    public UILocaleKeySetting formatKeyQuestAccept = new(UIFormatKeys.UI_FORMAT_QUEST_TITLE_ON_GOING);
    public UILocaleKeySetting formatKeyQuestTaskUpdateKillMonster = new(UIFormatKeys.UI_FORMAT_QUEST_TASK_KILL_MONSTER);
    public UILocaleKeySetting formatKeyQuestTaskUpdateHarvest = new(UIFormatKeys.UI_FORMAT_QUEST_TASK_HARVEST);
    public UILocaleKeySetting formatKeyQuestTaskUpdateCraft = new(UIFormatKeys.UI_FORMAT_QUEST_TASK_CRAFT);
    public UILocaleKeySetting formatKeyQuestTaskUpdateKillMonsterComplete = new(UIFormatKeys.UI_FORMAT_QUEST_TASK_KILL_MONSTER_COMPLETE);
    public UILocaleKeySetting formatKeyQuestTaskUpdateHarvestComplete = new(UIFormatKeys.UI_FORMAT_QUEST_TASK_HARVEST_COMPLETE);
    public UILocaleKeySetting formatKeyQuestTaskUpdateCraftComplete = new(UIFormatKeys.UI_FORMAT_QUEST_TASK_CRAFT_COMPLETE);
    public UILocaleKeySetting formatKeyQuestTaskUpdateCollectItem = new(UIFormatKeys.UI_FORMAT_QUEST_TASK_COLLECT_ITEM);
    public UILocaleKeySetting formatKeyQuestTaskUpdateCollectItemComplete = new(UIFormatKeys.UI_FORMAT_QUEST_TASK_COLLECT_ITEM_COMPLETE);
    public UILocaleKeySetting formatKeyQuestTaskUpdateTalkToNpc = new(UIFormatKeys.UI_FORMAT_QUEST_TASK_TALK_TO_NPC);
    public UILocaleKeySetting formatKeyQuestTaskUpdateTalkToNpcComplete = new(UIFormatKeys.UI_FORMAT_QUEST_TASK_TALK_TO_NPC_COMPLETE);
    public UILocaleKeySetting formatKeyQuestComplete = new(UIFormatKeys.UI_FORMAT_QUEST_TITLE_COMPLETE);
    public TextWrapper? questAcceptMessagePrefab;
    public TextWrapper? questTaskUpdateMessagePrefab;
    public TextWrapper? questCompleteMessagePrefab;
    public UIGameMessageHandler? messageHandler;

    /// <summary>For what is taken on, if that is told elsewhere.</summary>
    public UIGameMessageHandler? acceptMessageHandler;

    /// <summary>Seconds.</summary>
    public float delayBeforeShowingMessages = 1;

    private readonly List<QuestRecord> comparingQuests = [];

    // The newest count of a task, by its quest and place.
    private readonly Dictionary<(int Quest, int Task), TextWrapper> counts = [];
    private double awakenTime;
    /// <summary>
    /// The entity subscribed to, which Desetup needs: Player may by then be another one or null.
    /// </summary>
    private BasePlayerCharacterEntity? followed;

    private static BasePlayerCharacterEntity? Player => GameInstance.PlayingCharacterEntity;

    /// <summary>
    /// Unsubscribing first lets this be called again without hearing everything twice. The snapshot
    /// precedes the subscription, so that the first change has something to be compared with.
    /// OnEnabled renews only the records and doesn't subscribe.
    /// </summary>
    public void Setup()
    {
        Desetup();
        MakeComparingQuests();
        followed = Player;
        followed?.onQuestsOperation += OnQuestsOperation;
        followed?.onNonEquipItemsOperation += OnNonEquipItemsOperation;
    }

    public void Desetup()
    {
        followed?.onQuestsOperation -= OnQuestsOperation;
        followed?.onNonEquipItemsOperation -= OnNonEquipItemsOperation;
        followed = null;
    }

    public void MakeComparingQuests()
    {
        // They are found by their places, so nobody is left out.
        comparingQuests.Clear();
        // Without a player the list ends up empty. A quest that can't be resolved gets a record
        // with its id and no tasks, which holds its place.
        foreach (var entry in Player?.Quests ?? [])
            comparingQuests.Add(MakeRecord(entry) ?? new() { dataId = entry.dataId });
    }

    /// <summary>
    /// Null if there is no entry or no quest for it; callers then put in a bare record or keep the
    /// old one.
    /// </summary>
    public QuestRecord? MakeRecord(CharacterQuest? characterQuest)
    {
        if (characterQuest?.GetQuest() is not { } quest)
            return null;
        var record = new QuestRecord { dataId = characterQuest.dataId, isComplete = characterQuest.isComplete };
        for (var i = 0; i < quest.GetTasks(characterQuest.randomTasksIndex).Length; i++)
            record.tasks.Add(new() { progress = characterQuest.GetProgress(Player, i, out var isDone), isComplete = isDone });
        return record;
    }

    public bool IsInComparingQuestLength(int index) => index >= 0 && index < comparingQuests.Count;

    /// <summary>
    /// A null character makes the comparison false, which is why OnQuestsOperation may use Player!
    /// after this check.
    /// </summary>
    public bool IsInCharacterQuestLength(int index, IPlayerCharacterData? character) => index >= 0 && index < character?.Quests.Count;

    public void OnQuestsOperation(SyncListOperation operation, int index)
    {
        switch (operation)
        {
            case SyncListOperation.Add or SyncListOperation.Insert when IsInCharacterQuestLength(index, Player):
                var added = Player!.Quests[index];
                comparingQuests.Add(MakeRecord(added) ?? new() { dataId = added.dataId });
                TellAccepted(added);
                break;
            case SyncListOperation.Clear:
                comparingQuests.Clear();
                break;
            // Later records move down together with their quests: after removing 1 of 0, 1 and 2,
            // the last is found at 1. An index out of range is ignored.
            case SyncListOperation.RemoveAt when IsInComparingQuestLength(index):
                comparingQuests.RemoveAt(index);
                break;
            case SyncListOperation.RemoveFirst when comparingQuests.Count > 0:
                comparingQuests.RemoveAt(0);
                break;
            case SyncListOperation.RemoveLast when comparingQuests.Count > 0:
                comparingQuests.RemoveAt(comparingQuests.Count - 1);
                break;
            case SyncListOperation.Set or SyncListOperation.Dirty when IsInCharacterQuestLength(index, Player) && IsInComparingQuestLength(index):
                Compare(Player!.Quests[index], index);
                break;
        }
    }

    protected override void OnCreated() => awakenTime = Time.UnscaledNow;

    protected override void OnEnabled() => MakeComparingQuests();

    protected override void OnDestroyed() => Desetup();

    private void Compare(CharacterQuest entry, int index)
    {
        var record = comparingQuests[index];
        // A change of completion replaces the whole record and ends here, so its tasks aren't told
        // one by one. Only the way back from complete to open is told, as newly accepted.
        if (entry.isComplete != record.isComplete)
        {
            if (MakeRecord(entry) is { } changed)
                comparingQuests[index] = changed;
            // Taken on once more.
            if (record.isComplete)
                TellAccepted(entry);
            return;
        }
        if (entry.isComplete || entry.GetQuest() is not { } quest)
            return;
        var tasks = quest.GetTasks(entry.randomTasksIndex);
        for (var i = 0; i < tasks.Length && i < record.tasks.Count; i++)
            TellProgress(entry, i, record.tasks[i], FindFormats(tasks[i].taskType));
    }

    /// <summary>
    /// Kinds that aren't listed, such as CollectItem, give null: TellProgress then brings the
    /// record up to date but says nothing. Collecting is told from the bag's operations, which pass
    /// their own formats.
    /// </summary>
    private (UILocaleKeySetting Ongoing, UILocaleKeySetting Done)? FindFormats(QuestTaskType type) => type switch
    {
        QuestTaskType.KillMonster => (formatKeyQuestTaskUpdateKillMonster, formatKeyQuestTaskUpdateKillMonsterComplete),
        QuestTaskType.TalkToNpc => (formatKeyQuestTaskUpdateTalkToNpc, formatKeyQuestTaskUpdateTalkToNpcComplete),
        QuestTaskType.Harvest => (formatKeyQuestTaskUpdateHarvest, formatKeyQuestTaskUpdateHarvestComplete),
        QuestTaskType.Crafting => (formatKeyQuestTaskUpdateCraft, formatKeyQuestTaskUpdateCraftComplete),
        _ => null,
    };

    /// <summary>
    /// News is judged against the old record, so that must happen before it is overwritten. With a
    /// target of 5, going from 4 to 5 is told, 5 to 6 isn't, and 5 back to 4 is told as open again.
    /// A change is recorded even if Tell stays silent.
    /// </summary>
    private void TellProgress(CharacterQuest entry, int task, QuestTaskRecord record, (UILocaleKeySetting Ongoing, UILocaleKeySetting Done)? formats)
    {
        var progress = entry.GetProgress(Player, task, out var title, out var target, out var isDone);
        if (progress == record.progress && isDone == record.isComplete)
            return;
        // More than enough is no news.
        var isNews = !isDone || !record.isComplete;
        (record.progress, record.isComplete) = (progress, isDone);
        if (!isNews || formats is not { } known)
            return;
        Replace((entry.dataId, task), Tell(entry.dataId, messageHandler, questTaskUpdateMessagePrefab, Describe(entry, task, known), entry.GetQuest()?.Title, isDone));
    }

    // An older count says nothing any more.
    private void Replace((int Quest, int Task) counted, TextWrapper? told)
    {
        // The message may have vanished meanwhile, hence the check before destroying. The older
        // one goes even if told is null.
        if (counts.Remove(counted, out var older) && older.Exists())
            older.GameObject.Destroy();
        if (told is not null)
            counts[counted] = told;
    }

    /// <summary>
    /// Looks for the first task still open: if 0 is done and 1 isn't, next is 1. If all are done,
    /// next equals the length, there is no second line, and the key in counts matches no task.
    /// </summary>
    private void TellAccepted(CharacterQuest entry)
    {
        Brevant.QuestListPanel.Followed?.BringIntoSight(entry);
        var tasks = entry.GetQuest()?.GetTasks(entry.randomTasksIndex) ?? [];
        var next = 0; // what was done before it was asked for is no news
        while (next < tasks.Length && IsDone(entry, tasks[next], next))
            next++;
        var formats = next == tasks.Length ? null
            : tasks[next].taskType == QuestTaskType.CollectItem ? (formatKeyQuestTaskUpdateCollectItem, formatKeyQuestTaskUpdateCollectItemComplete)
            : FindFormats(tasks[next].taskType);
        // If the message has a QuestNews, it is filed under task next and makes room for that
        // task's next progress message.
        var told = Tell(
            entry.dataId, acceptMessageHandler ?? messageHandler, questAcceptMessagePrefab,
            TextFormat.Format(formatKeyQuestAccept.ToFormat(), entry.GetQuest()?.Title ?? "Untitle"),
            formats is { } known ? Describe(entry, next, known) : null);
        // With a second line it is a count, too.
        Replace((entry.dataId, next), told?.Get<QuestNews>() is null ? null : told);
    }

    // A talk that ends the quest counts as done from the beginning on, so that it can be handed in there.
    private static bool IsDone(CharacterQuest entry, QuestTask task, int index)
    {
        entry.GetProgress(Player, index, out var isDone);
        return isDone && !task.EndsWithTalk;
    }

    /// <summary>
    /// Needs a quest that has this task: callers come here only with formats, which they have only
    /// after finding the task, so GetQuest()! isn't null.
    /// </summary>
    private string Describe(CharacterQuest entry, int index, (UILocaleKeySetting Ongoing, UILocaleKeySetting Done) formats)
    {
        var progress = entry.GetProgress(Player, index, out var title, out var target, out _);
        var task = entry.GetQuest()!.GetTasks(entry.randomTasksIndex)[index];
        var isDone = IsDone(entry, task, index);
        // Where to go now would be read too late in the quest itself: it's paid and gone.
        var own = isDone ? task.useCustomCompletedDescription ? task.CustomCompletedDescription : null : task.useCustomDescription ? task.CustomDescription : null;
        // A text of its own gets the title as {0}, progress as {1} and target as {2}. A done task
        // without a completed text of its own takes the general one, not its ongoing text.
        if (own is not null)
            return TextFormat.Format(own, title, progress, target);
        // Where anything will do, the quest's own name says what has come further.
        var name = task.OwnName ?? (title.Length > 0 ? title : entry.GetQuest()!.Title);
        return TextFormat.Format((isDone ? formats.Done : formats.Ongoing).ToFormat(), name, progress, target);
    }

    private TextWrapper? Tell(int quest, UIGameMessageHandler? handler, TextWrapper? template, string text, string? about, bool isDone = false)
    {
        // Silent at first: created at 10.0 with a delay of 1, a change at 10.6 gives null.
        // TellProgress has updated the record by then, so it isn't told later either.
        if (Time.UnscaledNow - awakenTime < delayBeforeShowingMessages || handler is null || template is null)
            return null;
        var line = handler.AddMessage(template);
        line.text = text;
        line.Get<QuestNews>()?.Tell(quest, about, isDone);
        return line;
    }
}
