using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A smith's bench: it lists the weapons that are worn out, and mends one.</summary>
public partial class RepairPopup : BaseDialog
{
    public ItemDataIcon itemDataIconPrefab = null!;
    public ItemDataIcon displayItem = null!;
    public ItemRequirementDataIcon requireItemIconPrefab = null!;
    public ItemRequirementDataIcon fuelRequirement = null!;
    public Transform repairableContainer = null!;
    public Transform requireItemContainer = null!;
    public TextWrapper? title;
    public TextWrapper requireGold = null!;
    public TextWrapper requireSkill = null!;
    public TextWrapper? quickRepairCashPrice;
    public TextWrapper cashAmount = null!;
    public Button repairButton = null!;
    public Button quickRepairButton = null!;
    public Button closeButton = null!;
    public GameObject NoItemToRepairObject = null!;

    [Authored] private TextWrapper condition = null!;
    [Authored] private Image conditionBar = null!;

    private readonly Dictionary<int, ItemContainer> repairableDict = [];
    private readonly List<ItemRequirementDataIcon> itemRequirementDataIconList = [];
    private BaseGameEntity? targetEntity;
    private ItemRepair? currentItemRepair;
    private int selectedIndex = -1;
    private int cashPrice;

    private static BasePlayerCharacterEntity? Player => GameInstance.PlayingCharacterEntity is { } player && player.Exists() ? player : null;

    private static int UserCash => GameInstance.PlayingCharacter?.UserCash ?? 0;

    public override void OnAwake()
    {
        base.OnAwake();
        selectedIndex = -1;
        displayItem.GameObject.SetActive(false);
        repairButton.onClick.Add(RequestRepairItem);
        quickRepairButton.onClick.Add(RequestQuickRepairItem);
        closeButton.onClick.Add(Close);
        cashAmount.text = TextFormat.Number(UserCash, "N0");
        repairButton.AllowIf(false, "TEXT_CHOOSE_WORN_OUT", Reason.Hint);
    }

    public void Init(BaseGameEntity targetEntity)
    {
        requireSkill.text = "";
        this.targetEntity = targetEntity;
        if (Player is not { } player)
        {
            Close();
            return;
        }
        for (var i = 0; i < player.NonEquipItems.Count; i++)
        {
            if (player.NonEquipItems[i] is not { } item || item.IsEmptySlot()
                || !item.GetItem()!.IsWeapon() || !GameInstance.Singleton.ItemRepairManager.IsRepairable(item))
                continue;
            var index = i;
            var icon = itemDataIconPrefab.Copy(repairableContainer.GameObject, active: true);
            icon.SetItem(item.GetItem()!, item.amount);
            (icon as WornOutIcon)?.ShowWear(item, GameInstance.Singleton.ItemRepairManager.GetRepairItem(item.GetItem()));
            icon.SetOnClick(() => OnSelected(index));
            repairableDict.Add(index, new() { itemIcon = icon, characterItem = item });
        }
        NoItemToRepairObject.SetActive(repairableDict.Count == 0);
        repairButton.GameObject.SetActive(repairableDict.Count > 0);
        repairableContainer.GameObject.GetInParent<ScrollView>()?.GameObject.SetActive(repairableDict.Count > 0);
    }

    /// <summary>So that one press mends it.</summary>
    internal void ChooseFirst()
    {
        if (repairableDict.Count > 0)
            OnSelected(repairableDict.Keys.First());
    }

    public virtual void OnSelected(int index)
    {
        if (index == selectedIndex)
            return;
        if (!repairableDict.TryGetValue(index, out var chosen))
        {
            Log.Error($"can't find repairable item on index {index}");
            return;
        }
        var item = chosen.characterItem.GetItem()!;
        if (GameInstance.Singleton.ItemRepairManager.GetRepairItem(item) is not { } recipe)
        {
            Log.Error($"{item.Id} repair data not found!");
            return;
        }
        currentItemRepair = recipe;
        foreach (var entry in repairableDict.Values)
            entry.itemIcon.Deselect();
        chosen.itemIcon.Select();
        selectedIndex = index;
        SetItem(item, chosen.characterItem.amount, recipe);
        ShowCondition(chosen.characterItem);
    }

    public void RequestRepairItem()
    {
        if (IsStillThere() && targetEntity.Exists() && Player?.Building.CallServerRepairItem(targetEntity.ObjectId, selectedIndex) == true)
            Close();
    }

    public void RequestQuickRepairItem()
    {
        if (!IsStillThere() || cashPrice <= 0 || Player is not { } player || !targetEntity.Exists())
            return;
        if (UserCash < cashPrice)
            CashQuestions.AskToTopUp();
        else if (player.Building.CallServerQuickRepairItem(targetEntity.ObjectId, selectedIndex))
            Close();
    }

    // Only the place is told to the server, and the bag may have been tidied.
    private bool IsStillThere()
    {
        if (!repairableDict.TryGetValue(selectedIndex, out var chosen))
            return false;
        if (Player?.NonEquipItems.ElementAtOrDefault(selectedIndex)?.id == chosen.characterItem.id)
            return true;
        Close();
        return false;
    }

    private void SetItem(BaseItem item, int amount, ItemRepair recipe)
    {
        displayItem.SetItem(item, amount);
        displayItem.GameObject.SetActive(true);
        ShowItems(recipe.RequireItems);
        ShowFuel(recipe.RequireFuelAmount);
        requireGold.text = TextFormat.Number(recipe.RequireGold, "N0");
        var player = GameInstance.PlayingCharacter!;
        var level = recipe.GetRequireSkillLevel((Rarity)item.Rarity);
        var isSkilled = player.HasSkillLevel(out _, recipe.RequireSkillName, level);
        // Who needs no skill reads of none.
        requireSkill.text = recipe.RequireSkillName.Length == 0 || isSkilled && level <= 0
            ? ""
            : $"<color={(isSkilled ? "green" : "red")}>"
                + $"{TextFormat.Format(LanguageManager.Translate("{0} lv.{1}"), recipe.RequireSkillName, level)}</color>";
        requireSkill.SetGameObjectActive(requireSkill.text.Length > 0);
        recipe.CanRepair(player, (Rarity)item.Rarity, out var obstacle);
        repairButton.Allow(obstacle);
        cashPrice = recipe.Cash;
        quickRepairButton.GameObject.SetActive(cashPrice > 0);
        PriceText.WriteCash(quickRepairCashPrice, cashPrice, UserCash);
    }

    // Now, and when it is mended.
    private void ShowCondition(CharacterItem worn)
    {
        var most = worn.GetMaxDurability();
        var whole = TextFormat.Number(most, "N0");
        condition.text = TextFormat.Format(
            LanguageManager.GetText(nameof(UIFormatKeys.UI_FORMAT_ITEM_DURABILITY)), TextFormat.Number(worn.durability, "N0"), $"{whole} → {whole}");
        conditionBar.Fill = most > 0 ? worn.durability / most : 0;
    }

    private void ShowItems(ItemAmount[] needed)
    {
        while (itemRequirementDataIconList.Count < needed.Length)
            itemRequirementDataIconList.Add(requireItemIconPrefab.Copy(requireItemContainer.GameObject, active: true));
        for (var i = 0; i < itemRequirementDataIconList.Count; i++)
        {
            itemRequirementDataIconList[i].GameObject.SetActive(i < needed.Length);
            if (i < needed.Length && needed[i].item is { } item)
                itemRequirementDataIconList[i].SetItem(item, GameInstance.PlayingCharacter!.CountItemFromAllStorages(item.DataId), needed[i].amount);
        }
    }

    private void ShowFuel(int needed)
    {
        fuelRequirement.GameObject.SetActive(needed > 0);
        if (needed > 0)
            fuelRequirement.ShowFuel(needed);
    }

    private sealed class ItemContainer
    {
        public ItemDataIcon itemIcon = null!;
        public CharacterItem characterItem = null!;
    }
}
