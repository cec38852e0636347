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

    /// <summary>Where there isn't room for all. Whatever stands there stays in its place until it is done; only a new quest takes the last.</summary>
    public int mostShown = int.MaxValue;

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
        int[] taken = progress.Count == 0
            ? []
            : [.. found.Select(entry => entry.dataId).Where(id => !progress.ContainsKey(id)).TakeLast(mostShown)];
        FindLatest(found);
        places.RemoveAll(id => !found.Exists(entry => entry.dataId == id));
        while (places.Count + taken.Length > mostShown)
            places.RemoveAt(places.Count - 1);
        places.AddRange(taken);
        // A free place is for what can be handed in, then for what was worked on last, then for the newest.
        places.AddRange(found.Where(entry => !places.Contains(entry.dataId))
            .OrderBy(entry => entry.IsAllTasksDone(GameInstance.PlayingCharacter, out _))
            .ThenBy(entry => entry.dataId == latest)
            .TakeLast(mostShown - places.Count)
            .OrderBy(found.IndexOf)
            .Select(entry => entry.dataId)
            .ToArray());
        return places.ConvertAll(id => found.Find(entry => entry.dataId == id)!);
    }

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
