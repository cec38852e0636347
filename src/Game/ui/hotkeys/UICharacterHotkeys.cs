/*
 * Connects the playing character's hotkey list to the key widgets of one bar. MakeEntries groups
 * the configured widgets by hotkey id at first use, and UpdateData hands each entry of the
 * player's list to the widgets with its id. While enabled, the bar repeats this whenever the
 * player's data is recached or the hotkey list changes. Each frame it also drives the aim, by
 * sticks on mobile input and by pointer otherwise.
 */
using Engine.Net;

namespace Torvane;

/// <summary>A bar of hotkeys. What lies on them is kept by the server; the bar shows it anew whenever it changes.</summary>
public partial class UICharacterHotkeys : UIBase
{
    public List<string> filterCategories = [];
    public bool doNotIncludeSkills;
    public List<SkillType> filterSkillTypes = [SkillType.Active, SkillType.CraftItem];
    public bool doNotIncludeItems;
    public List<ItemType> filterItemTypes = [ItemType.Potion, ItemType.Pet, ItemType.Mount, ItemType.Skill];
    public bool IsPotion;
    public bool IsFood;
    public bool IsWater;
    public bool doNotIncludeGuildSkills;
    public UICharacterHotkeyAssigner? uiCharacterHotkeyAssigner;
    public UICharacterHotkeyPair[] uiCharacterHotkeys = [];
    public UICharacterSkill? uiCharacterSkillPrefab;
    public UICharacterItem? uiCharacterItemPrefab;
    public UIGuildSkill? uiGuildSkillPrefab;

    /// <summary>
    /// Null until first read. Later changes to uiCharacterHotkeys don't reach it.
    /// </summary>
    private Dictionary<string, List<UICharacterHotkey>>? cacheUICharacterHotkeys;
    /// <summary>
    /// Kept so that OnDisabled unsubscribes from the same entity, even if the playing character has
    /// changed since.
    /// </summary>
    private BasePlayerCharacterEntity? followed;

    public Dictionary<string, List<UICharacterHotkey>> CacheUICharacterHotkeys => cacheUICharacterHotkeys ?? MakeEntries();

    public UICharacterHotkeySelectionManager CacheSelectionManager =>
        (field ??= GetOrAdd<UICharacterHotkeySelectionManager>()).With(UISelectionMode.SelectSingle);

    public override void Hide()
    {
        CacheSelectionManager.DeselectSelectedUI();
        base.Hide();
    }

    /// <summary>
    /// Passes the player's entries on to the widgets. Ids that this bar doesn't have are skipped,
    /// since the list covers more than one bar may show, and widgets without an entry keep what
    /// they have.
    /// </summary>
    public virtual void UpdateData()
    {
        if (GameInstance.PlayingCharacterEntity is not { } player)
            return;
        for (var i = 0; i < player.Hotkeys.Count; i++)
        {
            var hotkey = player.Hotkeys[i];
            if (hotkey.hotkeyId.Length == 0 || !CacheUICharacterHotkeys.TryGetValue(hotkey.hotkeyId, out var entries))
                continue;
            foreach (var entry in entries)
            {
                // The index is the place in the player's list, not in this bar.
                entry.Setup(this, uiCharacterHotkeyAssigner, hotkey, i);
                entry.Show();
            }
        }
    }

    protected override void OnEnabled()
    {
        // Shown at once, because changes made while the bar was disabled raised no update here.
        UpdateData();
        followed = GameInstance.PlayingCharacterEntity;
        if (followed is null)
            return;
        followed.onRecached += UpdateData;
        followed.onHotkeysOperation += OnHotkeysOperation;
    }

    protected override void OnDisabled()
    {
        if (followed is null)
            return;
        followed.onRecached -= UpdateData;
        followed.onHotkeysOperation -= OnHotkeysOperation;
        followed = null;
    }

    protected override void OnFrame()
    {
        // Asked each frame, so a change of input takes effect without enabling the bar again.
        if (InputManager.UseMobileInput())
            UpdateJoysticks();
        else
            UpdateMouseAim();
    }

    /// <summary>
    /// Builds the groups and selects the first usable widget. The pairs 1 with a, 1 with b and 2
    /// with c give 1 the widgets a and b, give 2 the widget c, and leave a selected.
    /// </summary>
    private Dictionary<string, List<UICharacterHotkey>> MakeEntries()
    {
        // Stored before it is filled, so that reading CacheUICharacterHotkeys meanwhile returns
        // this dictionary instead of starting over.
        cacheUICharacterHotkeys = [];
        CacheSelectionManager.DeselectSelectedUI();
        CacheSelectionManager.Clear();
        foreach (var pair in uiCharacterHotkeys)
        {
            if (pair.hotkeyId.Length == 0 || !pair.ui.Exists())
                continue;
            // A key without an entry from the player still needs its id, or nothing could be
            // assigned to it. The index -1 says that there is no entry yet.
            pair.ui.Setup(this, uiCharacterHotkeyAssigner, new() { hotkeyId = pair.hotkeyId }, -1);
            if (!cacheUICharacterHotkeys.TryGetValue(pair.hotkeyId, out var entries))
                cacheUICharacterHotkeys.Add(pair.hotkeyId, entries = []);
            entries.Add(pair.ui);
            CacheSelectionManager.Add(pair.ui);
            if (CacheSelectionManager.Count == 1)
                CacheSelectionManager.Select(pair.ui);
        }
        return cacheUICharacterHotkeys;
    }

    /// <summary>
    /// Shows the whole list again whatever changed, so the operation and index aren't needed.
    /// </summary>
    private void OnHotkeysOperation(SyncListOperation operation, int index) => UpdateData();

    public partial class UICharacterHotkeyPair
    {
        public string hotkeyId = "";
        public UICharacterHotkey? ui;
    }
}
