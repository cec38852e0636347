using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A thing that a smith can mend: how worn it is, and what he wants for it.</summary>
public sealed class WornOutIcon : ItemDataIcon
{
    [Authored] private Label condition = null!;
    [Authored] private Image conditionBar = null!;
    [Authored] private Label price = null!;

    public void ShowWear(CharacterItem worn, ItemRepair? recipe)
    {
        var most = worn.GetMaxDurability();
        condition.Text = $"{TextFormat.Number(worn.durability, "N0")}/{TextFormat.Number(most, "N0")}";
        conditionBar.Fill = most > 0 ? worn.durability / most : 0;
        price.Text = recipe is { RequireGold: > 0 } ? $"{TextFormat.Number(recipe.RequireGold, "N0")} ●" : "";
    }
}
