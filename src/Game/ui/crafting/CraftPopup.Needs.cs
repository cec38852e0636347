/*
 * Shows the chosen formula's result, its requirements and whether it can be made. ShowFormula
 * picks a SetItem by the type of craft. Each SetItem starts with ShowResult, which sets usedLines
 * back to 0, goes on with methods that take lines from NextLine, and ends with ShowRest, which
 * hides the lines left over and judges whether crafting is possible. That order must be kept, or
 * lines of the former formula stay visible or new ones are hidden.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

// The chosen thing, and what it takes.
public partial class CraftPopup
{
    public ItemDataIcon resultItem = null!;
    public CraftingDetails? craftingDetails;
    public UICharacterItem? uiCharacterItem;
    public ItemRequirementDataIcon requireItemIconPrefab = null!;
    public ItemRequirementDataIcon? fuelRequirement;
    public Transform requireItemContainer = null!;

    /// <summary>What is above it belongs to it and is hidden with it.</summary>
    public TextWrapper? requireGoldText;

    public TextWrapper? requireSkill;
    public TextWrapper? cashText;

    /// <summary>
    /// Lines are kept here and reused from one formula to the next, so the list only grows.
    /// </summary>
    private readonly List<ItemRequirementDataIcon> itemRequirementDataIconList = [];
    /// <summary>
    /// How many lines the present formula has taken so far, and so the index of the next free one.
    /// </summary>
    private int usedLines;

    public void SetItem(ItemCraft data)
    {
        ShowResult(data);
        ShowContainer(data.RequireLiquidWithContainer);
        ShowLiquids(data.RequireLiquids);
        // Without this check, a craft that needs no wood would still take a line and ask for 0.
        if (data.RequireWoodAmount > 0)
            ShowWood(data.RequireWoodAmount);
        ShowRest(data.RequireFuelAmount, data.RequireGold, data.RequireSkill, data.RequireSkillLevel);
    }

    public void SetItem(FoodCraft data)
    {
        ShowResult(data);
        ShowLiquids(data.RequireLiquids);
        // Food passes 0 for gold, which hides the gold row.
        ShowRest(data.RequireFuelAmount, 0, data.RequireSkill, data.RequireSkillLevel);
    }

    private void ShowFormula()
    {
        if (currentFormula?.ItemCraft is ItemCraft item)
            SetItem(item);
        else if (currentFormula?.ItemCraft is FoodCraft food)
            SetItem(food);
        else
            ShowNothing();
    }

    private void ShowNothing()
    {
        ShowMade(null, 0);
        cashButton?.GameObject.SetActive(false);
        // ShowResult isn't called here, so the count is reset by hand; ShowRest then hides every
        // line.
        usedLines = 0;
        ShowRest(0, 0, "", 0);
    }

    private void ShowResult(BaseItemCraft craft)
    {
        var player = GameInstance.PlayingCharacter;
        // A craft that yields 2, made 3 times, shows 6.
        ShowMade(craft.CraftingItem, craft.Amount * craftAmount);
        cashButton?.GameObject.SetActive(craft.IsQuickCraftable);
        PriceText.WriteBothCash(userCash, cashText, (long)craft.CashPrice * craftAmount, player?.UserCash ?? 0);
        usedLines = 0;
        foreach (var needed in craft.RequireItems)
        {
            // Entries without an item are skipped. An entry of 4, made 3 times, asks for 12; what
            // the player has is counted over all his storages, or is 0 without a player.
            if (needed.item is { } item)
                NextLine().SetItem(item, player?.CountItemFromAllStorages(item.DataId) ?? 0, needed.amount * craftAmount);
        }
    }

    private void ShowMade(BaseItem? made, int amount)
    {
        resultItem.GameObject.SetActive(made is not null);
        uiCharacterItem?.SetVisible(made is not null);
        if (made is null)
            return;
        resultItem.SetItem(made, amount);
        craftingDetails?.SetData(made);
        uiCharacterItem?.Setup(new(CharacterItem.Create(made), InventoryType.NonEquipItems), GameInstance.PlayingCharacterEntity, -1);
    }

    // The whole of the first stack of bottles is used up, however many there are.
    private void ShowContainer(LiquidType liquid)
    {
        if (liquid == LiquidType.Empty)
            return;
        var bottle = GameInstance.PlayingCharacter?.GetLiquidWithContainerFromAllStorages(liquid);
        // A stack of 3 bottles shows 3 of 3 and a result of 3. Without a bottle the line shows the
        // liquid with 0 of 1, and the result is 1.
        if (bottle?.GetItem() is { } item)
            NextLine().SetItem(item, bottle.amount, bottle.amount);
        else
            NextLine().SetLiquid(liquid, 0, 1);
        // Replaces the amount that ShowResult has set, so it has to run after it.
        resultItem.SetAmount(bottle?.amount ?? 1);
    }

    private void ShowLiquids(LiquidAmount[] liquids)
    {
        foreach (var needed in liquids)
            NextLine().SetLiquid(
                needed.LiquidType, GameInstance.PlayingCharacter?.CountLiquidFromAllStorages(needed.LiquidType) ?? 0, needed.Amount * craftAmount);
    }

    private void ShowWood(int needed) => ShowKind<WoodItem>(NextLine(), "UI_ITEM_TYPE_WOOD", needed);

    private void ShowRest(int fuel, int gold, string skill, int skillLevel)
    {
        // A formula with 2 needs, chosen after one with 5, hides the last 3 lines.
        for (var i = usedLines; i < itemRequirementDataIconList.Count; i++)
            itemRequirementDataIconList[i].GameObject.SetActive(false);
        fuelRequirement?.GameObject.SetActive(fuel > 0);
        // Fuel has an icon of its own and takes no line from the list.
        if (fuel > 0 && fuelRequirement is not null)
            ShowKind<FuelItem>(fuelRequirement, "UI_ITEM_TYPE_FUEL", fuel);
        requireGoldText?.Transform.Parent?.GameObject.SetActive(gold > 0);
        requireGoldText?.text = PriceText.Tell(gold, GameInstance.PlayingCharacter?.Gold ?? 0);
        ShowSkill(skill, skillLevel);
        ShowWhetherPossible();
    }

    private void ShowSkill(string skill, int level)
    {
        requireSkill?.Transform.Parent?.GameObject.SetActive(!string.IsNullOrEmpty(skill));
        if (string.IsNullOrEmpty(skill))
            return;
        // The craft names its skill by the default title, while the player sees Title. A skill
        // that isn't found is shown as it was given.
        var name = GameInstance.Skills.Values.FirstOrDefault(found => found.DefaultTitle == skill)?.Title ?? skill;
        var told = TextFormat.Format(LanguageManager.Translate("{0} lv.{1}"), name, level);
        requireSkill?.text = GameInstance.PlayingCharacter?.HasSkillLevel(out _, skill, level) == true ? told : $"<color=red>{told}</color>";
    }

    private void ShowWhetherPossible()
    {
        // Where several can be made, the whole amount is checked, otherwise a single craft.
        // Without a formula the message stays NONE.
        var message = UITextKeys.NONE;
        if (currentFormula is { CanCraftMultiple: true })
            CanCrafts(craftAmount, out message);
        else if (GameInstance.PlayingCharacter is { } player)
            currentFormula?.ItemCraft.CanCraft(player, out message);
        SetWarningIsCanCraft(message);
        // Has to follow SetWarningIsCanCraft, which takes NONE as leave to craft and would open
        // the button with nothing chosen.
        if (currentFormula is null)
            craftButton.AllowIf(false, "TEXT_SELECT_ITEM", Reason.Hint);
    }

    private void ShowKind<T>(ItemRequirementDataIcon line, string kind, int needed) where T : BaseItem
    {
        // If no item of this kind can be shown, the line names the kind and the amount instead,
        // and its tip, if there is one, is told the kind.
        if (line.TryShowKind<T>(needed * craftAmount))
            return;
        line.SetEmptyItemType(LanguageManager.GetText(kind), needed * craftAmount);
        line.Get<StoryTip>()?.TellKind<T>();
    }

    private ItemRequirementDataIcon NextLine()
    {
        // Copies the prefab only when all lines are taken. Copies start inactive and are switched
        // on below, just like reused ones.
        if (usedLines == itemRequirementDataIconList.Count)
            itemRequirementDataIconList.Add(requireItemIconPrefab.Copy(requireItemContainer.GameObject, active: false));
        var line = itemRequirementDataIconList[usedLines++];
        line.GameObject.SetActive(true);
        return line;
    }
}
