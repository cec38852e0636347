/*
 * Shows what is assigned to one hotkey and keeps that state for using it. Setup hands the key its
 * bar, its assigner and its data; UpdateData then looks up the assigned guild skill, skill and
 * item in turn, stores each in a field, and fills and shows the matching face widget or hides it.
 * A face is copied from the bar's prefab at the first need, so the bar has to be known before the
 * data is shown. While enabled, the key sits in All and listens to the player's bag, so that an
 * empty key can assign itself an item.
 */
using Engine.Net;
using Engine.Widgets;

namespace Torvane;

/// <summary>One hotkey: it shows what lies on it and uses that. Each file holds one concern.</summary>
public partial class UICharacterHotkey : UISelectionEntry<CharacterHotkey?>
{
    /// <summary>
    /// Position of the entry in the player's Hotkeys list. It is -1 before Setup, and also when the
    /// bar sets up a key for which it has no entry yet.
    /// </summary>
    public int indexOfData = -1;
    public UICharacterHotkeyAssigner? uiCharacterHotkeyAssigner;
    public UICharacterSkill? uiCharacterSkill;
    public UICharacterItem? uiCharacterItem;
    public UIGuildSkill? uiGuildSkill;

    /// <summary>Seen while nothing lies here.</summary>
    public GameObject[] placeHolders = [];

    /// <summary>Seen while something is being chosen for this key.</summary>
    public GameObject? choosingMark;

    /// <summary>Seen from a press until what lies here takes effect.</summary>
    public GameObject? pressedMark;

    /// <summary>Seen for a moment when another skill has taken the place of the one here, which still waited.</summary>
    public GameObject? replacedMark;

    /// <summary>Seen while what lies here is ready, and the answer to what a foe does.</summary>
    public GameObject? dueMark;

    public int key;
    public string buttonName = "";

    /// <summary>While nothing lies here, it takes the first item of the bag that fits.</summary>
    public bool autoAssignItem;

    /// <summary>
    /// Refreshed by the three Show methods at each UpdateData, so they are only as fresh as the
    /// last one.
    /// </summary>
    private IUsableItem? _usingItem;
    private BaseSkill? _usingSkill;
    private int _usingSkillLevel;
    private GuildSkill? _usingGuildSkill;
    private bool hasItem;
    /// <summary>
    /// The entity whose event was subscribed to. It is kept because the playing character may be
    /// another one by the time OnDisabled has to unsubscribe.
    /// </summary>
    private BasePlayerCharacterEntity? followed;

    public UICharacterHotkeys? UICharacterHotkeys { get; private set; }

    public string hotkeyId => Data?.hotkeyId ?? "";

    /// <summary>Those that are there now.</summary>
    public static LiveList<UICharacterHotkey> All { get; } = [];

    public bool IsAssigned => true;

    public bool IsSkill => _usingSkill is not null;

    public void Setup(UICharacterHotkeys uiCharacterHotkeys, UICharacterHotkeyAssigner? assigner, CharacterHotkey data, int index)
    {
        // The bar comes before Data, because showing the data reads the bar's prefabs.
        UICharacterHotkeys = uiCharacterHotkeys;
        // An assigner that the key already has wins over the one of the bar.
        uiCharacterHotkeyAssigner ??= assigner;
        indexOfData = index;
        Data = data;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        All.Add(this);
        followed = GameInstance.PlayingCharacterEntity;
        followed?.onNonEquipItemsOperation += OnNonEquipItemsOperation;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        All.Remove(this);
        followed?.onNonEquipItemsOperation -= OnNonEquipItemsOperation;
        followed = null;
    }

    protected override void UpdateData()
    {
        ShowGuildSkill();
        ShowSkill();
        ShowItem();
    }

    private void ShowGuildSkill()
    {
        // The field is overwritten before the check for a widget, so it stays right on a key that
        // has no face to show.
        var isThere = GetAssignedGuildSkill(out _usingGuildSkill, out var level);
        // With no prefab this stays null and is tried again at the next update.
        uiGuildSkill ??= MakeFace(UICharacterHotkeys?.uiGuildSkillPrefab);
        if (!uiGuildSkill.Exists())
            return;
        if (isThere)
        {
            uiGuildSkill.Data = new(_usingGuildSkill, level);
            uiGuildSkill.GameObject.GetInChildren<UIGuildSkillDragHandler>(includeInactive: true)?.SetupForHotkey(this);
        }
        uiGuildSkill.SetVisible(isThere);
    }

    private void ShowSkill()
    {
        var isThere = GetAssignedSkill(out _usingSkill, out _usingSkillLevel);
        uiCharacterSkill ??= MakeFace(UICharacterHotkeys?.uiCharacterSkillPrefab);
        if (!uiCharacterSkill.Exists())
            return;
        if (isThere)
        {
            var player = GameInstance.PlayingCharacter!;
            uiCharacterSkill.Setup(new(_usingSkill!, _usingSkillLevel), player, player.IndexOfSkill(_usingSkill!.DataId));
            uiCharacterSkill.GameObject.GetInChildren<UICharacterSkillDragHandler>(includeInactive: true)?.SetupForHotkey(this);
        }
        uiCharacterSkill.SetVisible(isThere);
    }

    private void ShowItem()
    {
        hasItem = GetAssignedItem(out var inventoryType, out var index, out var item);
        // Without an item this becomes null, which also clears what was there before.
        _usingItem = item?.GetUsableItem();
        uiCharacterItem ??= MakeFace(UICharacterHotkeys?.uiCharacterItemPrefab);
        if (!uiCharacterItem.Exists())
            return;
        if (hasItem)
        {
            uiCharacterItem.Setup(new(item!, inventoryType), GameInstance.PlayingCharacter, index);
            uiCharacterItem.GameObject.GetInChildren<UICharacterItemDragHandler>(includeInactive: true)?.SetupForHotkey(this);
        }
        uiCharacterItem.SetVisible(hasItem);
    }

    /// <summary>
    /// Copies the template into this key, stretched to the key's size and placed first among its
    /// children. Returns null when there is no template, which callers treat as a face that can't
    /// be shown.
    /// </summary>
    private T? MakeFace<T>(T? template) where T : Component
    {
        if (!template.Exists())
            return null;
        var made = template.Copy(GameObject);
        ((RectTransform)made.Transform).SetAndStretchToParentSize((RectTransform)Transform);
        made.Transform.SiblingIndex = 0;
        return made;
    }

    /// <summary>
    /// Looks through the whole bag at any change, whatever the operation and index say, and takes
    /// the first item that fits. With an empty slot, an item that doesn't fit and a potion that
    /// does, the potion is assigned and the search ends.
    /// </summary>
    private void OnNonEquipItemsOperation(SyncListOperation operation, int index)
    {
        if (!autoAssignItem || _usingSkill is not null || hasItem || GameInstance.PlayingCharacterEntity is not { } player)
            return;
        foreach (var item in player.NonEquipItems)
        {
            if (!item.NotEmptySlot() || !CanAssignCharacterItem(item))
                continue;
            player.AssignItemHotkey(hotkeyId, item);
            // One item is enough; going on would overwrite the assignment with each later item
            // that fits.
            return;
        }
    }
}
