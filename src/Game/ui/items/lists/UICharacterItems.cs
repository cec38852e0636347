/*
 * Shows item records as pooled rows, with a selection and an optional detail dialog. The
 * UpdateData overloads turn their input into records and end in the virtual one, which refills
 * LoadedList and calls GenerateList. From there the filter calls back SpawnCharacterList, and
 * ShowRows draws the rows and restores the selection. Derived lists may override GenerateList and
 * call ShowRows with rows of their own. OnSelect, OnDeselect and OnDialogHide keep the dialog and
 * the chosen row in step.
 */
using Brevant;

namespace Torvane;

/// <summary>A list of items, wherever they lie, with a detail of the chosen one. Rows are kept; a list that is filled anew keeps the choice.</summary>
public partial class UICharacterItems : UIBase
{
    public List<string> filterCategories = [];
    public List<ItemType> filterItemTypes = [];
    public bool doNotShowEmptySlots;
    public GameObject? listEmptyObject;

    /// <summary>Says what stands below it, if anything does.</summary>
    [Authored] private GameObject? listLabel;

    public UICharacterItem? uiDialog;
    public UICharacterItem uiPrefab = null!;
    public Transform uiContainer = null!;
    public InventoryType inventoryType;
    public FilterInventoryCharacter filterInventoryCharacter = new();

    [RunTime] public Action<int, CharacterItem>? onGenerateEntry;

    /// <summary>
    /// The mode last acted on. OnFrame compares it with the manager's to notice a change made
    /// elsewhere; SetMode writes both, so its own change clears nothing.
    /// </summary>
    private UISelectionMode dirtySelectionMode;

    public virtual ICharacterData? Character { get; protected set; }

    public List<CharacterItem> LoadedList { get; } = [];

    public FilterInventoryCharacter FilterInventoryCharacter => filterInventoryCharacter;

    public UICharacterItemSelectionManager CacheSelectionManager => field ??= GetOrAdd<UICharacterItemSelectionManager>();

    public UIList CacheList => field ??= Add<UIList>().With(uiPrefab?.GameObject, uiContainer);

    /// <summary>
    /// With several rows chosen there is no single one to describe, so SelectMultiple leaves the
    /// dialog out.
    /// </summary>
    private bool HasDialog => uiDialog.Exists() && CacheSelectionManager.selectionMode is UISelectionMode.SelectSingle or UISelectionMode.Toggle;

    /// <summary>
    /// A closed dialog gives up the selection too, so that no row stays marked for it.
    /// </summary>
    public virtual void OnDialogHide() => CacheSelectionManager.DeselectSelectedUI();

    public virtual void OnSelect(UICharacterItem ui)
    {
        // An empty slot has nothing to describe, so choosing one ends with nothing chosen.
        if (ui.CharacterItem.IsEmptySlot())
        {
            CacheSelectionManager.DeselectSelectedUI();
            return;
        }
        if (!HasDialog)
            return;
        uiDialog!.selectionManager = CacheSelectionManager;
        uiDialog.Setup(ui.Data, Character, ui.IndexOfData);
        uiDialog.Show();
    }

    public virtual void OnDeselect(UICharacterItem ui)
    {
        if (HasDialog)
            uiDialog!.HideWithoutTelling(OnDialogHide);
    }

    /// <summary>
    /// Null counts as an empty list. LoadedList is cleared before it is filled, so it must not be
    /// passed in itself.
    /// </summary>
    public virtual void UpdateData(ICharacterData? character, IList<CharacterItem>? characterItems)
    {
        Character = character;
        LoadedList.Clear();
        LoadedList.AddRange(characterItems ?? []);
        GenerateList();
    }

    public void UpdateData(ICharacterData? character, Dictionary<BaseItem, int> items) =>
        UpdateData(character, items.Select(entry => CharacterItem.Create(entry.Key, 1, entry.Value)).ToList());

    /// <summary>
    /// Unknown ids are dropped first, since the lookup that follows would throw on them.
    /// </summary>
    public void UpdateData(ICharacterData? character, Dictionary<int, int> items) =>
        UpdateData(character, items
            .Where(entry => GameInstance.Items.ContainsKey(entry.Key))
            .Select(entry => CharacterItem.Create(GameInstance.Items[entry.Key], 1, entry.Value))
            .ToList());

    public void UpdateData(ICharacterData? character, List<ItemAmount> items) =>
        UpdateData(character, items.Where(entry => entry.item is not null).Select(entry => CharacterItem.Create(entry.item!, 1, entry.amount)).ToList());

    /// <summary>
    /// Rewards bring their own level and random seed; the overloads above make records of level 1.
    /// </summary>
    public void UpdateData(ICharacterData? character, List<RewardedItem> items) =>
        UpdateData(character, items
            .Where(entry => entry.item is not null)
            .Select(entry => CharacterItem.Create(entry.item!, entry.level, entry.amount, entry.randomSeed))
            .ToList());

    public virtual void GenerateList()
    {
        // List and callback have to be in place before Filter, which delivers nothing without
        // them.
        filterInventoryCharacter.SetData(LoadedList);
        filterInventoryCharacter.SetCallbackOnFilter(SpawnCharacterList);
        filterInventoryCharacter.Filter();
    }

    /// <summary>The very record, or else the first of its kind.</summary>
    public int FindIndex(CharacterItem characterItem)
    {
        // Two stacks of one item share a dataId, so identity is tried first. The result is -1 if
        // the kind isn't there either.
        for (var i = 0; i < LoadedList.Count; i++)
        {
            if (ReferenceEquals(LoadedList[i], characterItem))
                return i;
        }
        return LoadedList.FindIndex(entry => entry.dataId == characterItem.dataId);
    }

    protected override void OnEnabled()
    {
        var manager = CacheSelectionManager;
        SetMode(UISelectionMode.SelectSingle);
        manager.eventOnSelected.AddOnce(OnSelect);
        manager.eventOnDeselected.AddOnce(OnDeselect);
        uiDialog?.onHide.AddOnce(OnDialogHide);
        // This forgets the item that ShowFirst put on top, so ShowFirst has to come after the list
        // is enabled.
        filterInventoryCharacter.Initialized();
    }

    protected override void OnDisabled()
    {
        CacheSelectionManager.DeselectSelectedUI();
        uiDialog?.onHide.Remove(OnDialogHide);
    }

    protected override void OnFrame()
    {
        if (CacheSelectionManager.selectionMode == dirtySelectionMode)
            return;
        CacheSelectionManager.DeselectAll();
        dirtySelectionMode = CacheSelectionManager.selectionMode;
        if (uiDialog.Exists())
            uiDialog.HideWithoutTelling(OnDialogHide);
    }

    /// <summary>Without losing what is chosen already.</summary>
    protected void SetMode(UISelectionMode mode) => CacheSelectionManager.selectionMode = dirtySelectionMode = mode;

    private void SpawnCharacterList(List<CharacterItem> items)
    {
        // FindAll makes a new list even if nothing drops out, so with types set the index comes
        // from FindIndex.
        if (filterItemTypes.Count > 0)
            items = items.FindAll(entry => entry.GetItem() is { } item && filterItemTypes.Contains(item.ItemType));
        // Empty places share one record.
        var isWhole = ReferenceEquals(items, LoadedList);
        // The whole list uses the running index, because FindIndex would find the first empty
        // place for each of them: for sword, empty, empty it would give 0, 1, 1 instead of 0, 1,
        // 2.
        ShowRows([.. items.Select((entry, i) => new KeyValuePair<int, CharacterItem>(isWhole ? i : FindIndex(entry), entry))]);
    }

    /// <summary>Where the thing in a row lies.</summary>
    protected virtual InventoryType FindPlace(int row) => inventoryType;

    /// <param name="items">With the place of each in the whole list.</param>
    protected void ShowRows(List<KeyValuePair<int, CharacterItem>> items)
    {
        var (pool, manager) = (filterInventoryCharacter.UICharacterPooling, CacheSelectionManager);
        while (pool.Count < items.Count)
            pool.Add(uiPrefab.Copy(uiContainer.GameObject, active: false));
        for (var i = items.Count; i < pool.Count; i++)
            pool[i].GameObject.SetActive(false);
        // The choice is noted by record id before the manager is cleared, because a pooled row may
        // get another record below.
        var selectedId = manager.SelectedUI?.CharacterItem.id ?? "";
        HashSet<string>? chosenIds = manager.selectionMode == UISelectionMode.SelectMultiple
            ? [.. manager.GetSelectedUIs().Select(entry => entry.CharacterItem.id)]
            : null;
        manager.DeselectSelectedUI();
        manager.Clear();
        UICharacterItem? selected = null;
        for (var i = 0; i < items.Count; i++)
        {
            // The index is the place in the source list, i the row on the screen; FindPlace wants
            // the row.
            var (index, item) = items[i];
            var entry = pool[i];
            entry.GameObject.SetActive(true);
            onGenerateEntry?.Invoke(index, item);
            entry.Subject = item.dataId; // what is only shown has another id each time
            entry.Setup(new(item, FindPlace(i)), Character, index);
            entry.Show();
            entry.GameObject.GetInChildren<UICharacterItemDragHandler>(includeInactive: true)?.SetupFor(entry, FindPlace(i));
            manager.Add(entry);
            // An empty id is never matched. Multiple choices are restored here, a single one after
            // the loop, when all rows stand.
            if (item.id.Length > 0 && chosenIds?.Contains(item.id) == true)
                manager.Select(entry);
            else if (selectedId.Length > 0 && item.id == selectedId)
                selected = entry;
        }
        listEmptyObject?.SetActive(items.Count == 0);
        listLabel?.SetActive(items.Count > 0);
        if (selected is null)
            return;
        // The choice is restored through the row's own click, which may open the dialog. Comparing
        // is off for that moment and then set back as it was found.
        var before = uiDialog?.dontShowComparingEquipments ?? false;
        uiDialog?.dontShowComparingEquipments = true;
        selected.OnClickSelect();
        uiDialog?.dontShowComparingEquipments = before;
    }
}
