/*
 * Lets the player pick what goes on one hotkey. Setup names the hotkey and has to come before the
 * panel is shown; OnShow then lists the skills, items and guild skills that this key accepts.
 * Picking a row, or choosing to unassign, sends the change through the playing character and hides
 * the panel. The lists and selection managers are made at first use and reused at later openings,
 * so each listing starts by clearing its manager.
 */
namespace Torvane;

/// <summary>Everything that a hotkey may take, to choose from.</summary>
public partial class UICharacterHotkeyAssigner : UIBase
{
    public UICharacterHotkey? uiCharacterHotkey;
    public UICharacterSkill? uiCharacterSkillPrefab;
    public UICharacterItem? uiCharacterItemPrefab;
    public Transform? uiCharacterSkillContainer;
    public Transform? uiCharacterItemContainer;
    public bool autoHideIfNothingToAssign;

    public UIList CacheSkillList => field ??= MakeList(uiCharacterSkillPrefab?.GameObject, uiCharacterSkillContainer);

    public UIList CacheItemList => field ??= MakeList(uiCharacterItemPrefab?.GameObject, uiCharacterItemContainer);

    public UICharacterSkillSelectionManager CacheSkillSelectionManager => field ??= GetOrAdd<UICharacterSkillSelectionManager>();

    public UICharacterItemSelectionManager CacheItemSelectionManager => field ??= GetOrAdd<UICharacterItemSelectionManager>();

    public void Setup(UICharacterHotkey uiCharacterHotkey) => this.uiCharacterHotkey = uiCharacterHotkey;

    /// <summary>
    /// Opens only while there is a playing character; otherwise the rows of an earlier opening are
    /// just hidden.
    /// </summary>
    public override void Show()
    {
        // Gives up an aim in progress, so that it doesn't run on behind the panel. While a
        // hotkey's stick is being dragged this changes nothing.
        UICharacterHotkeys.SetUsingHotkey(null);
        if (GameInstance.PlayingCharacterEntity is not null)
        {
            base.Show();
            return;
        }
        CacheSkillList.HideAll();
        CacheItemList.HideAll();
        CacheGuildSkillList.HideAll();
    }

    public override void OnShow()
    {
        if (GameInstance.PlayingCharacterEntity is not { } player || !uiCharacterHotkey.Exists())
            return;
        uiCharacterHotkey.choosingMark?.SetActive(true);
        // All three listings have to run, since each also refreshes its own rows. Only a sum of 0
        // means that there is nothing to choose.
        var count = ListSkills(player) + ListItems(player) + ListGuildSkills();
        if (autoHideIfNothingToAssign && count == 0)
            Hide();
    }

    public override void OnHide()
    {
        // The hotkey may have gone while the panel was open.
        if (uiCharacterHotkey.Exists())
            uiCharacterHotkey.choosingMark?.SetActive(false);
        // Otherwise the row picked last would still be selected at the next opening.
        CacheSkillSelectionManager.DeselectSelectedUI();
        CacheItemSelectionManager.DeselectSelectedUI();
    }

    public void OnSelectCharacterSkill(UICharacterSkill ui)
    {
        GameInstance.PlayingCharacterEntity?.AssignSkillHotkey(uiCharacterHotkey!.hotkeyId, ui.CharacterSkill);
        Hide();
    }

    public void OnSelectCharacterItem(UICharacterItem ui)
    {
        GameInstance.PlayingCharacterEntity?.AssignItemHotkey(uiCharacterHotkey!.hotkeyId, ui.CharacterItem);
        Hide();
    }

    public void OnClickUnAssign()
    {
        GameInstance.PlayingCharacterEntity?.UnAssignHotkey(uiCharacterHotkey!.hotkeyId);
        Hide();
    }

    private int ListSkills(BasePlayerCharacterEntity player)
    {
        var manager = CacheSkillSelectionManager.With(UISelectionMode.SelectSingle);
        // This runs at each opening; a listener added twice would assign twice.
        manager.eventOnSelect.AddOnce(OnSelectCharacterSkill);
        // The count returned below is the manager's, so rows of the last listing must not be in
        // it.
        manager.Clear();
        CacheSkillList.Generate(player.CachedData.Skills, (_, entry, made) =>
        {
            if (made?.Get<UICharacterSkill>() is not { } row)
                return;
            // The cached skills come as pairs of skill and level, while the check and the row want
            // a CharacterSkill.
            var skill = CharacterSkill.Create(entry.Key, entry.Value);
            if (!uiCharacterHotkey!.CanAssignCharacterSkill(skill))
            {
                row.Hide();
                return;
            }
            row.Setup(new(skill), player, player.IndexOfSkill(skill.dataId));
            row.Show();
            manager.Add(row);
        });
        return manager.Count;
    }

    /// <summary>
    /// Offers the bag's items that the key accepts. The row keeps the slot's index in the bag, not
    /// its place among the visible rows: with slot 0 empty and a potion in slot 1, the single row
    /// carries index 1 and the result is 1.
    /// </summary>
    private int ListItems(BasePlayerCharacterEntity player)
    {
        var manager = CacheItemSelectionManager.With(UISelectionMode.SelectSingle);
        manager.eventOnSelect.AddOnce(OnSelectCharacterItem);
        manager.Clear();
        CacheItemList.Generate(player.NonEquipItems, (index, item, made) =>
        {
            if (made?.Get<UICharacterItem>() is not { } row)
                return;
            if (item.IsEmptySlot() || !uiCharacterHotkey!.CanAssignCharacterItem(item))
            {
                row.Hide();
                return;
            }
            row.Setup(new(item, InventoryType.NonEquipItems), player, index);
            row.Show();
            manager.Add(row);
        });
        return manager.Count;
    }

    private UIList MakeList(GameObject? template, Transform? container)
    {
        // Added anew at each call, because several lists with different prefabs live on this one
        // object. The properties that call this keep the result, so each list is made once.
        var list = Add<UIList>();
        (list.uiPrefab, list.uiContainer, list.doNotRemoveContainerChildren) = (template, container, true);
        return list;
    }
}
