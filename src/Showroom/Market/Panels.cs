/*
 * Shows the bag's cells and the workshop's recipes, and lets both be drawn anew when the goods
 * change.
 */
namespace Showroom;

internal sealed class BagPanel : BaseInventoryView<Thing, Stack>
{
    public void Show(Bag bag)
    {
        // The old cells go before Init fills the panel from the bag's present items.
        foreach (var cell in items)
            cell.GameObject.Destroy();
        Init(bag.GetItemsData(), isToggle: false);
    }
}

internal sealed class CraftPanel : BaseCraftView<BaseBlueprintData, Workshop, Bag, Thing, Stack>
{
    public Action Crafted = null!;

    public Label Heading = null!;

    public override void OnSelect(int index)
    {
        base.OnSelect(index);
        // The base method has to run first, since the heading reads the item it selects.
        Heading.Text = $"{selectedItem!.BlueprintData.displayName} takes";
    }

    public override void OnCraftClick()
    {
        OnCraftCompleted(amount, amount);
        // Called after the craft, so that the redraw it sets off sees the new goods.
        Crafted();
    }

    public override void OnCraftFailed(string message) => Log.Error(message);

    /// <summary>What there is has changed.</summary>
    public void Refresh()
    {
        // Selecting the same recipe again brings its display up to date.
        if (selectedItem is not null)
            OnSelect(selectedItemIndex);
    }
}
