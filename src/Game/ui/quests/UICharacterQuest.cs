/*
 * Shows one quest entry: title, description, rewards, tasks, status objects and the tracking
 * toggle. UpdateData draws what depends on the entry itself, while UpdateUI rebuilds the task
 * rows, whose counts can change without it. Both take their state from Data and the playing
 * character. AreTasksDone decides between ongoing and tasks complete, for the title and the status
 * objects alike. OnToggleTracking sends the player's marks to the server and changes nothing
 * locally.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>A quest of a character: a row of the list, its detail, or what somebody offers.</summary>
public partial class UICharacterQuest : UIDataForCharacter<CharacterQuest?>
{
    public UILocaleKeySetting formatKeyTitleOnGoing = new(UIFormatKeys.UI_FORMAT_QUEST_TITLE_ON_GOING);
    public UILocaleKeySetting formatKeyTitleTasksComplete = new(UIFormatKeys.UI_FORMAT_QUEST_TITLE_TASKS_COMPLETE);
    public UILocaleKeySetting formatKeyTitleComplete = new(UIFormatKeys.UI_FORMAT_QUEST_TITLE_COMPLETE);
    public UILocaleKeySetting formatKeyDescription = new(UIFormatKeys.UI_FORMAT_SIMPLE);
    public TextWrapper? uiTextTitle;
    public TextWrapper? uiTextDescription;
    /// <summary>
    /// If false, UpdateData hides the root and UpdateUI builds no rows.
    /// </summary>
    public bool showQuestTaskList;
    public GameObject? uiQuestTaskRoot;
    public UIQuestTask? uiQuestTaskPrefab;
    public Transform? uiQuestTaskContainer;
    public Toggle? toggleQuestTracking;

    // Seen while it is so.
    public List<GameObject> questOnGoingStatusObjects = [];
    public List<GameObject> questTasksCompleteStatusObjects = [];
    public List<GameObject> questCompleteStatusObjects = [];
    public List<GameObject> questIsTrackingObjects = [];
    public List<GameObject> questIsNotTrackingObjects = [];

    /// <summary>Who is told about it now. Whoever was to be spoken to is, once all else is done.</summary>
    [RunTime] public NpcEntity? listener;

    public CharacterQuest? CharacterQuest => Data;

    /// <summary>
    /// Looked up at each access and null if the entry has no known quest, so callers fall back on
    /// unknown titles or stop.
    /// </summary>
    public Quest? Quest => Data?.GetQuest();

    public UIList CacheQuestTaskList => field ??= Add<UIList>().With(uiQuestTaskPrefab?.GameObject, uiQuestTaskContainer);

    /// <summary>
    /// False without an entry and for one already complete. An open one needs its tasks done, no
    /// closing talk outstanding, and nothing that SharedGoods finds shared with another quest.
    /// </summary>
    public bool CanBeHandedIn => Data is { isComplete: false } entry && AreTasksDone(entry);

    /// <summary>For the toggle.</summary>
    public void OnToggleTracking(bool isOn)
    {
        if (Data is not { } entry || GameInstance.PlayingCharacterEntity is not { } player)
            return;
        // Marking, and removing a mark that exists, is sent directly. What is left is switching
        // off an unmarked quest: of A, B and C, all unmarked, switching off A marks B and C, and A
        // drops out of sight.
        if (isOn || entry.isTracking)
        {
            player.CallServerChangeQuestTracking(entry.dataId, isOn);
            return;
        }
        // All were in sight because none was marked. The others stay there.
        foreach (var other in UICharacterQuestsUtils.FindInSight(player))
        {
            if (other.dataId != entry.dataId)
                player.CallServerChangeQuestTracking(other.dataId, true);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        MigrateStatusObject();
        toggleQuestTracking?.onValueChanged.Add(OnToggleTracking);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ListenToRewards();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        ForgetRewards();
    }

    protected override void UpdateData()
    {
        if (Data is not { } entry)
            return;
        var areTasksDone = AreTasksDone(entry);
        uiTextTitle?.Write(FindTitleFormat(entry.isComplete, areTasksDone), Quest?.Title ?? LanguageManager.GetUnknowTitle());
        uiTextDescription?.Write(formatKeyDescription, (entry.isComplete ? Quest?.Description : Quest?.DescribeTo(GameInstance.PlayingCharacter)) ?? LanguageManager.GetUnknowDescription());
        ShowRewards();
        // Without a quest the comparison with null is false, which hides the root.
        uiQuestTaskRoot?.SetActive(showQuestTaskList && Quest?.GetTasks(entry.randomTasksIndex).Length > 0);
        // Just one of the three conditions holds: completion outweighs the tasks, so a complete
        // quest shows only the last group, even if its goods are gone.
        questOnGoingStatusObjects.SetActive(!entry.isComplete && !areTasksDone);
        questTasksCompleteStatusObjects.SetActive(!entry.isComplete && areTasksDone);
        questCompleteStatusObjects.SetActive(entry.isComplete);
        questIsTrackingObjects.SetActive(entry.isTracking);
        questIsNotTrackingObjects.SetActive(!entry.isTracking);
        buttonCancel?.GameObject.SetActive(!entry.isComplete);
        if (toggleQuestTracking is not null && GameInstance.PlayingCharacter is { } player)
        {
            var seen = UICharacterQuestsUtils.FindInSight(player);
            var isSeen = seen.Exists(other => other.dataId == entry.dataId);
            // Set silently, because OnToggleTracking listens to this toggle and would send the
            // drawn state to the server like a click.
            toggleQuestTracking.SetSilently(isSeen);
            // A lone unmarked quest can't be switched off: there is no other to mark, so it would
            // stay in sight.
            toggleQuestTracking.AllowIf(!isSeen || entry.isTracking || seen.Count > 1, "TEXT_ONLY_ONE_IN_SIGHT", Reason.Hint);
            toggleQuestTracking.GameObject.SetActive(!entry.isComplete);
        }
        Init();
    }

    /// <summary>What is collected changes without the quest.</summary>
    protected override void UpdateUI()
    {
        if (!showQuestTaskList || Data.IsEmpty() || Quest is not { } quest)
            return;
        // Worked out once, before the rows, since it holds for the whole quest.
        var isHeard = listener.Exists() && Data.IsAllTasksDoneAndIsCompletingTarget(GameInstance.PlayingCharacter, listener);
        CacheQuestTaskList.Generate(quest.GetTasks(Data.randomTasksIndex), (index, task, made) =>
        {
            if (made?.Get<UIQuestTask>() is not { } line)
                return;
            if (isHeard)
                task.completeAfterTalked = false;
            // What was brought is gone from the bag, and still done.
            var progress = Data.GetProgress(GameInstance.PlayingCharacter, index, out _, out var target, out _);
            // With 0 of 5 left in the bag a complete quest still shows 5; 7 would stay 7.
            if (Data.isComplete)
                progress = Math.Max(progress, target);
            else if (!listener.Exists() && GameInstance.PlayingCharacterEntity is { } player)
                progress = SharedGoods.CountLeft(player, Data, task, progress);
            line.ShowData(new(task, progress));
        });
    }

    // Who has still to be spoken to is a task as well.
    // What an older quest takes as well isn't there for both.
    private static bool AreTasksDone(CharacterQuest entry) =>
        entry.IsAllTasksDone(GameInstance.PlayingCharacter, out var endsWithTalk) && !endsWithTalk
        && !(GameInstance.PlayingCharacterEntity is { } player && SharedGoods.FindShared(player, entry) is not null);

    private UILocaleKeySetting FindTitleFormat(bool isComplete, bool canBeHandedIn)
    {
        if (isComplete)
            return formatKeyTitleComplete;
        return canBeHandedIn ? formatKeyTitleTasksComplete : formatKeyTitleOnGoing;
    }
}
