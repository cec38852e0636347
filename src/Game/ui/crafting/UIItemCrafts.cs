/*
 * Lists recipes that go through no queue, either those of a workbench or those behind the player's
 * crafting skills. Show stores the source, opens the panel and hands the recipes to UpdateData,
 * which makes the rows; Fill passes the same source on to each row, so that a click there reaches
 * the right bench. While a workbench is the source, OnFrame keeps checking that it exists and that
 * the player can interact with it, and closes the panel otherwise.
 */
namespace Torvane;

/// <summary>What a workbench makes at once, or the player by his skills.</summary>
public partial class UIItemCrafts : SelectionList<BaseItemCraft?, UIItemCraft, UIItemCraftSelectionManager>
{
    public bool selectFirstEntryByDefault;

    public CrafterType CrafterType { get; set; }

    public BaseGameEntity? TargetEntity { get; set; }

    public void Show(CrafterType crafterType, BaseGameEntity? targetEntity)
    {
        (CrafterType, TargetEntity) = (crafterType, targetEntity);
        // Rows that aren't seen can't be chosen.
        Show();
        if (crafterType == CrafterType.Workbench && targetEntity is WorkbenchEntity workbench && workbench.Exists())
            UpdateData(workbench.itemCrafts);
        else if (crafterType == CrafterType.Character && GameInstance.PlayingCharacterEntity is { } player)
            UpdateData([.. player.Skills.Select(entry => entry.GetSkill()).OfType<BaseSkill>()
                .Where(skill => skill.IsCraftItem).Select(skill => skill.ItemCraft)]);
    }

    public virtual void UpdateData(IReadOnlyCollection<BaseItemCraft> itemCrafts)
    {
        ShowRows(itemCrafts);
        // Looks for a first entry only after the rows are made, and only while nothing is
        // selected, so a refresh doesn't take the player's choice away.
        if (selectFirstEntryByDefault && CacheSelectionManager.SelectedUI is null)
            FirstCraft.Select(CacheSelectionManager.Get(FirstCraft.Find(itemCrafts)));
    }

    // Who walks away from a workbench is done there.
    protected override void OnFrame()
    {
        if (CrafterType != CrafterType.Workbench || GameInstance.PlayingCharacterEntity is not { } player)
            return;
        if (!TargetEntity.Exists() || !GameInstance.Singleton.GameplayRule.CanInteractEntity(player, TargetEntity.ObjectId))
            Hide();
    }

    /// <summary>
    /// The product's id stands for the recipe, as it does in the order that UIItemCraft sends.
    /// </summary>
    protected override object? IdOf(BaseItemCraft? record) => record?.CraftingItem?.DataId;

    protected override void Fill(UIItemCraft row, BaseItemCraft? record, int index) => row.Setup(CrafterType, TargetEntity, record);
}
