/*
 * Fills the reward part of a quest view and keeps the player's choice among the selectable
 * rewards. ShowRewards writes the amounts, empties the shared selection manager, lets ShowItems
 * fill up to three lists whose slots join that manager, and then has ShowWish select again what
 * was chosen. A click goes through the manager's events to OnSelectRewardItem, which stores a
 * choice in the static UIQuestRewardItemSelection.Wish and opens the dialog. ListenToRewards and
 * ForgetRewards belong together: the first runs on enabling, the second on disabling.
 */
namespace Torvane;

// What it gives. Of the things that lie there, one can be looked at.
public partial class UICharacterQuest
{
    public UILocaleKeySetting formatKeyRewardExp = new(UIFormatKeys.UI_FORMAT_REWARD_EXP);
    public UILocaleKeySetting formatKeyRewardGold = new(UIFormatKeys.UI_FORMAT_REWARD_GOLD);
    public UILocaleKeySetting formatKeyRewardStatPoints = new(UIFormatKeys.UI_FORMAT_REWARD_STAT_POINTS);
    public UILocaleKeySetting formatKeyRewardSkillPoints = new(UIFormatKeys.UI_FORMAT_REWARD_SKILL_POINTS);
    public TextWrapper? uiTextRewardExp;
    public TextWrapper? uiTextRewardGold;
    public TextWrapper? uiTextRewardStatPoints;
    public TextWrapper? uiTextRewardSkillPoints;

    /// <summary>The thing that is looked at.</summary>
    public UICharacterItem? uiRewardItemDialog;

    public UICharacterItem? uiRewardItemPrefab;

    /// <summary>Of which one gets one: a click says which, long before it is given.</summary>
    [Authored] private UICharacterItem? choicePrefab;

    public bool showRewardItemList;
    public GameObject? uiRewardItemRoot;
    public Transform? uiRewardItemContainer;
    public bool showSelectableRewardItemList;
    public GameObject? uiSelectableRewardItemRoot;
    public Transform? uiSelectableRewardItemContainer;
    public bool showRandomRewardItemList;
    public GameObject? uiRandomRewardItemRoot;
    public Transform? uiRandomRewardItemContainer;
    public bool showRewardCurrencies;
    public UICurrencyAmounts? uiRewardCurrencies;

    /// <summary>
    /// True while LeaveReward deselects, so that OnDeselectRewardItem can tell a refresh from a
    /// player's click and keeps the wish.
    /// </summary>
    private bool isRetelling;

    /// <summary>
    /// Made at first use with the prefab and container of that moment; setting those fields later
    /// changes nothing here. Each of the three reward lists adds a UIList of its own.
    /// </summary>
    public UIList CacheRewardItemList => field ??= Add<UIList>().With(uiRewardItemPrefab?.GameObject, uiRewardItemContainer);

    public UIList CacheSelectableRewardItemList => field ??= Add<UIList>().With((choicePrefab ?? uiRewardItemPrefab)?.GameObject, uiSelectableRewardItemContainer);

    public UIList CacheRandomRewardItemList => field ??= Add<UIList>().With(uiRewardItemPrefab?.GameObject, uiRandomRewardItemContainer);

    /// <summary>
    /// The component is fetched once, but single selection is set again at each access.
    /// </summary>
    public UICharacterItemSelectionManager CacheRewardItemSelectionManager =>
        (field ??= GetOrAdd<UICharacterItemSelectionManager>()).With(UISelectionMode.SelectSingle);

    public virtual void OnRewardItemDialogHide() => CacheRewardItemSelectionManager.DeselectSelectedUI();

    public virtual void OnSelectRewardItem(UICharacterItem ui)
    {
        if (ui.CharacterItem.IsEmptySlot())
        {
            CacheRewardItemSelectionManager.DeselectSelectedUI();
            return;
        }
        // The quest is stored with the item, since the wish is static and ShowWish must know
        // whether it belongs to the quest shown.
        if (IsChoice(ui.Item))
            UIQuestRewardItemSelection.Wish = (Quest, ui.Item);
        if (!uiRewardItemDialog.Exists())
            return;
        uiRewardItemDialog.selectionManager = CacheRewardItemSelectionManager;
        uiRewardItemDialog.Setup(ui.Data, Character, ui.IndexOfData);
        uiRewardItemDialog.Show();
    }

    /// <summary>
    /// Runs for a click as well as for a refresh. Only outside a refresh is the wish withdrawn; the
    /// dialog closes either way, without calling OnRewardItemDialogHide, which would deselect once
    /// more.
    /// </summary>
    public virtual void OnDeselectRewardItem(UICharacterItem ui)
    {
        if (!isRetelling && IsChoice(ui.Item))
            UIQuestRewardItemSelection.Wish = default;
        if (uiRewardItemDialog.Exists())
            uiRewardItemDialog.HideWithoutTelling(OnRewardItemDialogHide);
    }

    private bool IsChoice(BaseItem? item) => Quest is { } quest && Array.Exists(quest.selectableRewardItems, reward => reward.item == item);

    private void ListenToRewards()
    {
        var manager = CacheRewardItemSelectionManager;
        manager.eventOnSelected.AddOnce(OnSelectRewardItem);
        manager.eventOnDeselected.AddOnce(OnDeselectRewardItem);
        uiRewardItemDialog?.onHide.AddOnce(OnRewardItemDialogHide);
    }

    private void ForgetRewards()
    {
        uiRewardItemDialog?.onHide.Remove(OnRewardItemDialogHide);
        LeaveReward();
    }

    // What the player has chosen stays chosen.
    private void LeaveReward()
    {
        isRetelling = true;
        CacheRewardItemSelectionManager.DeselectSelectedUI();
        isRetelling = false;
    }

    private void ShowRewards()
    {
        var quest = Quest;
        Write(uiTextRewardExp, formatKeyRewardExp, quest?.rewardExp ?? 0);
        Write(uiTextRewardGold, formatKeyRewardGold, quest?.rewardGold ?? 0);
        Write(uiTextRewardStatPoints, formatKeyRewardStatPoints, quest?.rewardStatPoints ?? 0);
        Write(uiTextRewardSkillPoints, formatKeyRewardSkillPoints, quest?.rewardSkillPoints ?? 0);
        // Whoever is looked at now may be gone.
        LeaveReward();
        // Must be emptied before the lists are filled, because ShowItems adds its slots to it; old
        // slots left in it would be searched by ShowWish.
        CacheRewardItemSelectionManager.Clear();
        if (quest is null)
            return;
        if (showRewardItemList)
            ShowItems(CacheRewardItemList, quest.rewardItems, each => (each.item, each.amount));
        uiRewardItemRoot?.SetActive(showRewardItemList && quest.rewardItems.Length > 0);
        if (showSelectableRewardItemList)
            ShowItems(CacheSelectableRewardItemList, quest.selectableRewardItems, each => (each.item, each.amount));
        uiSelectableRewardItemRoot?.SetActive(showSelectableRewardItemList && quest.selectableRewardItems.Length > 0);
        if (showRandomRewardItemList)
            ShowItems(CacheRandomRewardItemList, quest.randomRewardItems, each => (each.item, each.maxAmount));
        uiRandomRewardItemRoot?.SetActive(showRandomRewardItemList && quest.randomRewardItems.Length > 0);
        ShowWish(quest);
        uiRewardCurrencies?.SetVisible(showRewardCurrencies);
        if (showRewardCurrencies)
            uiRewardCurrencies?.Data = quest.CacheRewardCurrencies;
    }

    private void ShowWish(Quest quest)
    {
        // A default wish has no item and fails the pattern, as does a wish for another quest; then
        // nothing is selected.
        if (UIQuestRewardItemSelection.Wish is not (var of, { } item) || of != quest)
            return;
        for (var i = 0; i < CacheRewardItemSelectionManager.Count; i++)
        {
            if (CacheRewardItemSelectionManager.Get(i)?.Item == item)
                CacheRewardItemSelectionManager.Select(i);
        }
    }

    private void ShowItems<T>(UIList list, T[] rewards, Func<T, (BaseItem? Item, int Amount)> look) => list.Generate(rewards, (_, reward, made) =>
    {
        // A slot is left untouched if the row has no UICharacterItem, the quest is gone, or the
        // reward names no item; it doesn't join the selection then.
        if (made?.Get<UICharacterItem>() is not { } slot || Quest is not { } quest || look(reward) is not ({ } item, var amount))
            return;
        slot.Setup(new(quest.MakeReward(item, amount), InventoryType.NonEquipItems), GameInstance.PlayingCharacter, -1);
        slot.Show();
        CacheRewardItemSelectionManager.Add(slot);
    });

    private static void Write(TextWrapper? text, in UILocaleKeySetting format, int amount)
    {
        // 1500 becomes "1,500" where thousands are grouped by commas, and is put into the format.
        // Zero or less gives an empty text and hides its object.
        text?.text = amount > 0 ? TextFormat.Format(format.ToFormat(), TextFormat.Number(amount, "N0")) : "";
        text?.SetGameObjectActive(amount > 0);
    }
}
