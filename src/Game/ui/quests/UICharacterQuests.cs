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

    /// <summary>Where there isn't room for all: first what can be handed in, then the newest.</summary>
    public int mostShown = int.MaxValue;

    /// <summary>Seen instead of the usual one where quests are only missing because none is marked.</summary>
    public GameObject? noneMarkedObject;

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
        ShowRows(HasRoomForAll ? found : FindMostUrgent(found));
        if (noneMarkedObject is null)
            return;
        var isNoneMarked = found.Count == 0 && Find(onlyTracked: false).Count > 0;
        noneMarkedObject.SetActive(isNoneMarked);
        if (isNoneMarked)
            listEmptyObject?.SetActive(false);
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

    private List<CharacterQuest> FindMostUrgent(List<CharacterQuest> found)
    {
        var done = found.ToLookup(entry => !entry.isComplete && entry.IsAllTasksDone(GameInstance.PlayingCharacter, out _));
        var ready = done[true].TakeLast(mostShown).ToList();
        return [.. ready, .. done[false].TakeLast(mostShown - ready.Count)];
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
