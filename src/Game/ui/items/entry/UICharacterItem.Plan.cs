/*
 * Tells what a plan makes and which materials it needs, as two lines of text, and hides the text
 * for any other item.
 */
using Brevant;

namespace Torvane;

// What a plan is good for. Nobody should have to buy it to find out.
public partial class UICharacterItem
{
    public TextWrapper? uiTextPlan;

    private void ShowPlan()
    {
        if (uiTextPlan is null)
            return;
        // A plan whose recipe has no product counts as no plan, so the text stays empty.
        var made = (Item as CraftItem)?.itemCraft is { CraftingItem: { } thing } craft ? TellPlan(thing, craft.RequireItems) : "";
        uiTextPlan.text = made;
        uiTextPlan.SetGameObjectActive(made.Length > 0);
    }

    private static string TellPlan(BaseItem made, ItemAmount[] needs)
    {
        var texts = LocalizeManager.Instance;
        var things = string.Join(", ", needs.Select(need => AmountText.Tell(need.item?.Title ?? "", need.amount)));
        return $"{texts.GetText("TEXT_MAKES")}: <color=ink>{made.Title}</color>\n{texts.GetText("TEXT_NEEDS")}: <color=ink>{things}</color>";
    }
}
