using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What a station offers, narrowed to what the player wants to see. Whoever narrows it gets one of what is left chosen.</summary>
public partial class FilterCraft : Component
{
    public UIItemCraft craftItemIconPrefab = null!;
    public List<ToggleCategory> toggleCategory = [];
    public Dropdown? dropDownRarity;
    public Dropdown? dropDownTier;
    public Toggle? canCraft;
    public Transform contaniner = null!;

    private readonly List<UIItemCraft> craftItemList = [];
    private List<BaseCraftFormula> shown = [];
    private BaseCraftFormula[]? formulas;
    private BaseCraftFormula? selected;
    private BaseGameEntity? targetEntity;
    private IPlayerCharacterData? cacheCharacter;
    private bool isOnToggleCanCraft;
    [RunTime] private Action<BaseCraftFormula?>? callbackOnClick; // none: the list is empty

    /// <summary>In the order in which they are shown; those at the end may be hidden.</summary>
    public List<UIItemCraft> CraftItemList => craftItemList;

    public void SetData(IPlayerCharacterData? character, BaseGameEntity? targetEntity, BaseCraftFormula[]? craftFormula)
    {
        (cacheCharacter, this.targetEntity, formulas) = (character, targetEntity, craftFormula);
        ItemChoices.Offer(toggleCategory, (craftFormula ?? []).Select(formula => formula.CategoryCraft));
        GetToggleCategory(Choices.currenctCategoryCraft)?.SetSilently(true);
        Filter();
    }

    public void Filter()
    {
        if (formulas is not null)
            CreateFormulaList([.. Narrow(formulas)]);
    }

    /// <summary>After the player's things have changed. What he has just made stays chosen, or the next press would make something else.</summary>
    public void Refresh()
    {
        if (!isOnToggleCanCraft)
            return;
        Filter();
        if (selected is null && shown.Count > 0)
            ChooseBest();
    }

    /// <summary>And scrolls there.</summary>
    public void ChooseBest()
    {
        if (shown.Count == 0)
        {
            selected = null;
            callbackOnClick?.Invoke(null);
            return;
        }
        var best = FirstCraft.Find(shown.Select(formula => formula.ItemCraft));
        SelectedCraftItem(best, shown[best]);
        FirstCraft.ScrollTo(craftItemList[best]).Forget();
    }

    /// <summary>Marks what is shown beside the list, whoever has chosen it. Nothing if its row was pressed, or if it has none.</summary>
    public UIItemCraft? Follow(BaseCraftFormula formula)
    {
        if (formula == selected)
            return null;
        selected = formula;
        Filter();
        return craftItemList.Find(row => row.IsSelected);
    }

    public void SelectedCraftItem(int index, BaseCraftFormula formula)
    {
        selected = formula;
        for (var i = 0; i < craftItemList.Count; i++)
            Mark(craftItemList[i], i == index);
        callbackOnClick?.Invoke(formula);
    }

    public void SetCallbackOnClick(Action<BaseCraftFormula?>? callback) => callbackOnClick = callback;

    private void OnNarrowed()
    {
        Filter();
        if (selected is null || !shown.Contains(selected))
            ChooseBest();
    }

    private IEnumerable<BaseCraftFormula> Narrow(IEnumerable<BaseCraftFormula> found)
    {
        found = Choices.OfCategory(found, formula => formula.CategoryCraft);
        found = Choices.OfRarity(found, formula => formula.ItemCraft.CraftingItem);
        found = Choices.OfTier(found, formula => formula.ItemCraft.CraftingItem);
        if (isOnToggleCanCraft)
            found = found.Where(formula => cacheCharacter is { } player && formula.ItemCraft.CanCraft(player)).Distinct();
        return found;
    }

    private void CreateFormulaList(List<BaseCraftFormula> found)
    {
        shown = found;
        while (craftItemList.Count < shown.Count)
            craftItemList.Add(craftItemIconPrefab.Copy(contaniner.GameObject, active: false));
        var isMarked = false;
        for (var i = 0; i < craftItemList.Count; i++)
        {
            var entry = craftItemList[i];
            entry.SetVisible(i < shown.Count);
            if (i >= shown.Count)
                continue;
            var (index, formula) = (i, shown[i]);
            entry.Subject = formula;
            entry.Setup(CrafterType.Workbench, targetEntity, formula.ItemCraft);
            Mark(entry, !isMarked && formula == selected);
            isMarked |= formula == selected;
            var button = entry.GetOrAdd<Button>();
            button.onClick.Set(() => SelectedCraftItem(index, formula));
        }
    }

    private static void Mark(UIItemCraft entry, bool isSelected)
    {
        if (isSelected)
            entry.Select();
        else
            entry.Deselect();
    }
}
