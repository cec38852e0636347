using Brevant;
using Engine.Net;

namespace Torvane;

/// <summary>
/// The player's quests. One of them is always chosen and told in full: at first the one that he is about to do. They stand in one order
/// everywhere, with the numbers of their pins, and what is over below them.
/// </summary>
public partial class UICharacterQuests : CharacterRecordList<CharacterQuest?, UICharacterQuest, UICharacterQuestSelectionManager>
{
    public List<string> filterCategories = [];
    public bool hideCompleteQuest;
    public bool showOnlyTrackingQuests;

    /// <summary>Until the player has marked one.</summary>
    public bool showAllWhenNoTrackedQuests;

    /// <summary>Where there isn't room for all.</summary>
    public int mostShown = int.MaxValue;

    /// <summary>How many there are beside these, marked or not. Not seen if there are none.</summary>
    public TextWrapper? textMore;

    /// <summary>Seen instead of the usual one where quests are only missing because none is marked.</summary>
    public GameObject? noneMarkedObject;

    private BasePlayerCharacterEntity? followed;

    public bool HideCompleteQuest { get => hideCompleteQuest; set => Change(ref hideCompleteQuest, value); }

    public bool ShowOnlyTrackingQuests { get => showOnlyTrackingQuests; set => Change(ref showOnlyTrackingQuests, value); }

    public bool ShowAllWhenNoTrackedQuests { get => showAllWhenNoTrackedQuests; set => Change(ref showAllWhenNoTrackedQuests, value); }

    private static RecentQuests Recent => RecentQuests.OfPlayer;

    private bool HasRoomForAll => mostShown == int.MaxValue;

    /// <summary>Of those beside the world the one that was taken, worked on or asked for last. None: 0.</summary>
    internal static int Latest => QuestListPanel.Followed is { } list ? Recent.FindLatest(list.CacheSelectionManager) : 0;

    protected override ICharacterData? Owner => GameInstance.PlayingCharacter;

    protected override UISelectionMode SelectionMode => UISelectionMode.Toggle;

    public virtual void UpdateData()
    {
        var found = Find(showOnlyTrackingQuests);
        var chosen = CacheSelectionManager.SelectedUI?.Data?.dataId ?? 0;
        ShowRows(HasRoomForAll ? [.. found.OrderBy(entry => entry.isComplete ? int.MaxValue : FindPlace(entry))] : Recent.Choose(found, mostShown));
        if (uiDialog.Exists() && FindRow(chosen) is null)
            (FindRow(FindNews()) ?? FindRow(Latest) ?? FindOpenRow())?.OnClickSelect();
        var all = Find(onlyTracked: false);
        var more = textMore is null ? 0 : all.Count - Math.Min(found.Count, mostShown);
        textMore?.GameObject.SetActive(more > 0);
        textMore?.text = TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_MORE_QUESTS"), more);
        if (noneMarkedObject is null)
            return;
        var isNoneMarked = found.Count == 0 && all.Count > 0;
        noneMarkedObject.SetActive(isNoneMarked);
        if (isNoneMarked)
            listEmptyObject?.SetActive(false);
    }

    /// <summary>Where there isn't room for all it gets a place, as if it had just been taken.</summary>
    public void PutForward(int questDataId)
    {
        Recent.PutForward(questDataId);
        UpdateData();
    }

    /// <summary>While others are marked a new one wouldn't be seen.</summary>
    public void BringIntoSight(CharacterQuest taken)
    {
        if (!taken.isComplete && !Find(showOnlyTrackingQuests).Exists(entry => entry.dataId == taken.dataId))
            GameInstance.PlayingCharacterEntity?.CallServerChangeQuestTracking(taken.dataId, true);
    }

    /// <summary>Of an open quest, also if there is no room for it.</summary>
    internal int FindNumber(int questDataId) => Recent.FindNumber(questDataId);

    public void OnQuestsOperation(SyncListOperation operation, int index) => UpdateData();

    protected override object? IdOf(CharacterQuest? record) => record?.dataId;

    protected override void Fill(UICharacterQuest row, CharacterQuest? record, int index) =>
        base.Fill(row, record, record is null or { isComplete: true } ? index : FindPlace(record));

    private int FindPlace(CharacterQuest entry) => FindNumber(entry.dataId) - 1;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        UpdateData();
        followed = GameInstance.PlayingCharacterEntity;
        followed?.onQuestsOperation += OnQuestsOperation;
        followed?.onNonEquipItemsOperation += OnBagChanged;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        followed?.onQuestsOperation -= OnQuestsOperation;
        followed?.onNonEquipItemsOperation -= OnBagChanged;
        followed = null;
    }

    // What is to be brought may lie in it now. All lists count it at once, or they would tell different numbers.
    private void OnBagChanged(SyncListOperation operation, int index) => UpdateData();

    private List<CharacterQuest> Find(bool onlyTracked) => GameInstance.PlayingCharacter is { } character
        ? UICharacterQuestsUtils.GetFilteredList(character.Quests, onlyTracked, showAllWhenNoTrackedQuests, hideCompleteQuest, filterCategories)
        : [];

    internal UICharacterQuest? FindRow(int dataId) => FindRow(quest => quest.dataId == dataId);

    /// <summary>The one whose row beside the world has just lit up, unless another came after it. None: 0.</summary>
    private static int FindNews() =>
        QuestListPanel.Followed is { } list && Recent.FindLatest(list.CacheSelectionManager, regardsAsked: false) is var latest && latest == QuestGlow.Newest ? latest : 0;

    private UICharacterQuest? FindOpenRow() => FindRow(quest => !quest.isComplete);

    private UICharacterQuest? FindRow(Predicate<CharacterQuest> isMeant)
    {
        for (var i = 0; i < CacheSelectionManager.Count; i++)
        {
            if (CacheSelectionManager.Get(i) is { Data: { } quest } row && isMeant(quest))
                return row;
        }
        return null;
    }

    private void Change(ref bool option, bool value)
    {
        if (option == value)
            return;
        option = value;
        UpdateData();
    }
}
