namespace Torvane;

// An item comes in several rarities: each variant has its rarity at the end of its name and a refine table titled after it.
public abstract partial class BaseItem
{
    private static readonly string[] raritySuffixes = [.. GameUtils.RarityNames.Select(name => "_" + name)];

    public override string Title => Coloured(PlainTitle);

    public virtual string RarityTitle => Coloured(RarityText);

    public virtual string RarityText =>
        (
            Rarity is > (int)Torvane.Rarity.Normal and <= (int)Torvane.Rarity.Mythical ? (Rarity)Rarity : Torvane.Rarity.Normal
        ).ToString();

    public string GetNameNoRefine()
    {
        var name = Name.ToLowerInvariant();
        foreach (var suffix in raritySuffixes)
            name = name.Replace(suffix, "", StringComparison.Ordinal);
        return name;
    }

    public string GetNameNextRefine() =>
        GetNextRefine() is { } next ? (GetNameNoRefine() + "_" + next.DefaultTitle).ToLowerInvariant() : GetNameNoRefine();

    /// <summary>The table of the next rarity; the last one is its own successor.</summary>
    public ItemRefine? GetNextRefine()
    {
        var refines = GameInstance.Singleton.Refines;
        return itemRefine.Exists() && refines.Length > 0
            ? refines[Math.Min(IndexOfRefine(refines) + 1, refines.Length - 1)]
            : null;
    }

    public ItemRefine? GetPrevRefine()
    {
        var refines = GameInstance.Singleton.Refines;
        var index = itemRefine.Exists() ? IndexOfRefine(refines) : -1;
        return index > 0 ? refines[index - 1] : null;
    }

    private int IndexOfRefine(ItemRefine[] refines) =>
        Array.FindIndex(refines, refine => refine.DefaultTitle == itemRefine!.DefaultTitle);

    private string Coloured(string text) =>
        rarity > 0 && rarity <= RarityColor.Length ? $"<color=#{RarityColor[rarity - 1]}>{text}</color>" : text;
}
