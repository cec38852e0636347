namespace Torvane;

/// <summary>Equipment that can be ordered and that the player could use, the most valuable first.</summary>
public partial class UIItemCraftFormulas : SelectionList<ItemCraftFormula?, UIItemCraftFormula, UIItemCraftFormulaSelectionManager>
{
    private const string FirstRarity = "uncommon";

    /// <summary>What is listed at first.</summary>
    public List<string> filterCategories = [];

    public bool selectFirstEntryByDefault;

    /// <summary>Takes the orders.</summary>
    public UICraftingQueueItems? CraftingQueueManager { get; set; }

    /// <summary>Before it was narrowed.</summary>
    public List<ItemCraftFormula> LoadedList { get; } = [];

    /// <summary>The detail stays as it is until something else is chosen.</summary>
    public override void OnSelect(UIItemCraftFormula ui)
    {
        if (!uiDialog.Exists())
            return;
        uiDialog.selectionManager = CacheSelectionManager;
        uiDialog.Data = ui.Data;
    }

    public override void OnDeselect(UIItemCraftFormula ui) { }

    /// <summary>What the queue offers.</summary>
    public virtual void UpdateData()
    {
        var sourceId = CraftingQueueManager?.Source?.SourceId ?? 0;
        Load(GameInstance.ItemCraftFormulas.Values.Where(formula => formula.SourceIds.Contains(sourceId)));
    }

    /// <summary>What belongs to one of the categories and has the rarity.</summary>
    public virtual void UpdateData(List<string> categories, string rarity) =>
        Load(categories.SelectMany(category => GameInstance.ItemCraftFormulas.Values.Where(formula => formula.Category == $"{category}_{rarity}")));

    public virtual void GenerateList()
    {
        var player = GameInstance.PlayingCharacter;
        ShowFormulas(UIItemCraftFormulasUtils.GetFilteredList(LoadedList, [], player?.Level ?? 0, player?.GetDatabase() as PlayerCharacter));
    }

    protected void ShowFormulas(List<ItemCraftFormula> formulas)
    {
        ShowRows(formulas);
        if (selectFirstEntryByDefault && CacheSelectionManager.SelectedUI is null)
            FirstCraft.Select(CacheSelectionManager.Get(FirstCraft.Find(formulas.Select(formula => formula.ItemCraft))));
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        uiDialog?.CraftFormulaManager = this;
        UpdateData(filterCategories, FirstRarity);
    }

    protected override object? IdOf(ItemCraftFormula? record) => record?.DataId;

    protected override void Fill(UIItemCraftFormula row, ItemCraftFormula? record, int index)
    {
        row.CraftFormulaManager = this;
        base.Fill(row, record, index);
    }

    private void Load(IEnumerable<ItemCraftFormula> formulas)
    {
        LoadedList.Clear();
        LoadedList.AddRange(formulas);
        GenerateList();
    }
}
