using Torvane;

namespace Brevant;

/// <summary>Everything that its queue makes, not only what can be worn.</summary>
public sealed partial class OfferedFormulas : UIItemCraftFormulas
{
    public override void GenerateList() => ShowFormulas(LoadedList);

    // At first nothing is narrowed.
    public override void UpdateData(List<string> categories, string rarity)
    {
        if (categories.Count > 0)
            base.UpdateData(categories, rarity);
        else
            UpdateData();
    }
}
