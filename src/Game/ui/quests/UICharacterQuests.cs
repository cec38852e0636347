using Engine.Net;

namespace Torvane;

/// <summary>The player's quests. One of them is always chosen and told in full.</summary>
public partial class UICharacterQuests : CharacterRecordList<CharacterQuest?, UICharacterQuest, UICharacterQuestSelectionManager>
{
    public List<string> filterCategories = [];
    public bool hideCompleteQuest;
    public bool showOnlyTrackingQuests;

    /// <summary>Until the player has marked one.</summary>
    public bool showAllWhenNoTrackedQuests;

    /// <summary>
    /// Where there isn't room for all. What can be handed in comes first. The others stay until they are done; only a new one or one
    /// that can be handed in takes the place of the last.
    /// </summary>
    public int mostShown = int.MaxValue;

    /// <summary>How many there are beside these. Not seen if there are none.</summary>
    public TextWrapper? textMore;

    /// <summary>Seen instead of the usual one where quests are only missing because none is marked.</summary>
    public GameObject? noneMarkedObject;

    private readonly Dictionary<int, int> progress = [];
    private readonly List<int> places = [];
    private int latest;
    private BasePlayerCharacterEntity? followed;

    public bool HideCompleteQuest { get => hideCompleteQuest; set => Change(ref hideCompleteQuest, value); }

    public bool ShowOnlyTrackingQuests { get => showOnlyTrackingQuests; set => Change(ref showOnlyTrackingQuests, value); }

    public bool ShowAllWhenNoTrackedQuests { get => showAllWhenNoTrackedQuests; set => Change(ref showAllWhenNoTrackedQuests, value); }

    private bool HasRoomForAll => mostShown == int.MaxValue;

    protected override ICharacterData? Owner => GameInstance.PlayingCharacter;

    protected override UISelectionMode SelectionMode => UISelectionMode.Toggle;

    public virtual void UpdateData()
    {
        var found = Find(showOnlyTrackingQuests);
        ShowRows(HasRoomForAll ? found : FindFollowed(found));
        textMore?.GameObject.SetActive(found.Count > mostShown);
        textMore?.text = TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_MORE_QUESTS"), found.Count - mostShown);
        if (noneMarkedObject is null)
            return;
        var isNoneMarked = found.Count == 0 && Find(onlyTracked: false).Count > 0;
        noneMarkedObject.SetActive(isNoneMarked);
        if (isNoneMarked)
            listEmptyObject?.SetActive(false);
    }

    /// <summary>Where there isn't room for all it gets a place, as if it had just been taken.</summary>
    public void PutForward(int questDataId)
    {
        if (places.Contains(questDataId))
            return;
        progress.Remove(questDataId);
        UpdateData();
    }

    /// <summary>While others are marked a new one wouldn't be seen. It never takes the place of what the player has marked.</summary>
    public void BringIntoSight(CharacterQuest taken)
    {
        var found = Find(showOnlyTrackingQuests);
        if (!taken.isComplete && found.Count < mostShown && !found.Exists(entry => entry.dataId == taken.dataId))
            GameInstance.PlayingCharacterEntity?.CallServerChangeQuestTracking(taken.dataId, true);
    }

    public void OnQuestsOperation(SyncListOperation operation, int index) => UpdateData();

    protected override object? IdOf(CharacterQuest? record) => record?.dataId;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        UpdateData();
        followed = GameInstance.PlayingCharacterEntity;
        followed?.onQuestsOperation += OnQuestsOperation;
        if (!HasRoomForAll)
            followed?.onNonEquipItemsOperation += OnBagChanged;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        followed?.onQuestsOperation -= OnQuestsOperation;
        followed?.onNonEquipItemsOperation -= OnBagChanged;
        followed = null;
    }

    // The last thing that was to be brought may lie in it now.
    private void OnBagChanged(SyncListOperation operation, int index) => UpdateData();

    private List<CharacterQuest> FindFollowed(List<CharacterQuest> found)
    {
        var ready = found.FindAll(CanBeHandedIn).ConvertAll(entry => entry.dataId);
        var latestTaken = progress.Count == 0 ? [] : found.ConvertAll(entry => entry.dataId).FindAll(id => !progress.ContainsKey(id));
        FindLatest(found);
        places.RemoveAll(id => !found.Exists(entry => entry.dataId == id));
        ready.Except(places).Except(latestTaken).ToList().ForEach(id => MakeRoom(id, isTaken: false));
        latestTaken.ForEach(id => MakeRoom(id, isTaken: true));
        // A free place is for what was worked on last, then for the newest.
        places.AddRange(found.Where(entry => !places.Contains(entry.dataId))
            .OrderBy(entry => entry.dataId == latest)
            .TakeLast(mostShown - places.Count)
            .OrderBy(found.IndexOf)
            .Select(entry => entry.dataId)
            .ToArray());
        return places.OrderByDescending(ready.Contains).Select(id => found.Find(entry => entry.dataId == id)!).ToList();

        void MakeRoom(int id, bool isTaken)
        {
            if (places.Count >= mostShown)
            {
                var last = places.FindLastIndex(other => !ready.Contains(other));
                if (last < 0 && isTaken && ready.Contains(id))
                    last = places.Count - 1;
                if (last < 0)
                    return;
                places.RemoveAt(last);
            }
            places.Add(id);
        }
    }

    // Who is only to be spoken to waits like everybody else.
    private static bool CanBeHandedIn(CharacterQuest entry) =>
        entry.IsAllTasksDone(GameInstance.PlayingCharacter, out var endsWithTalk) && !endsWithTalk;

    // Of those that came with the character, the newest that was begun.
    private void FindLatest(List<CharacterQuest> found)
    {
        var isFirstLook = progress.Count == 0;
        foreach (var entry in found)
        {
            var sum = 0;
            for (var i = entry.GetQuest()!.GetTasks(entry.randomTasksIndex).Length - 1; i >= 0; i--)
                sum += entry.GetProgress(GameInstance.PlayingCharacter, i, out _);
            if (progress.TryGetValue(entry.dataId, out var before) ? sum > before : isFirstLook && sum > 0)
                latest = entry.dataId;
            progress[entry.dataId] = sum;
        }
    }

    private List<CharacterQuest> Find(bool onlyTracked) => GameInstance.PlayingCharacter is { } character
        ? UICharacterQuestsUtils.GetFilteredList(character.Quests, onlyTracked, showAllWhenNoTrackedQuests, hideCompleteQuest, filterCategories)
        : [];

    private void Change(ref bool option, bool value)
    {
        if (option == value)
            return;
        option = value;
        UpdateData();
    }
}
