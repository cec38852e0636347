using Torvane;

namespace Brevant;

/// <summary>Everything that its queue makes, not only what can be worn. First stands what can be made at once.</summary>
public sealed partial class OfferedFormulas : UIItemCraftFormulas
{
    public override void GenerateList() => ShowFormulas(
        [.. LoadedList.OrderByDescending(formula => GameInstance.PlayingCharacter is { } player && formula.ItemCraft.CanCraft(player))]);

    // At first nothing is narrowed.
    public override void UpdateData(List<string> categories, string rarity)
    {
        if (categories.Count > 0)
            base.UpdateData(categories, rarity);
        else
            UpdateData();
    }
}
