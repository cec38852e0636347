using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A list of things, narrowed by what they are for, how rare they are and their tier.</summary>
internal sealed class ItemChoices(Action onChanged)
{
    private static readonly string?[] rarityColours = [null, "#13ba21", "#0eacc4", "#8F50C5", "#c4940e", "#c40e0e"];

    private int rarity = -1;
    private int tier;

    public ECategoryItem Category { get; private set; } = ECategoryItem.ALL;

    public void ListenTo(List<ToggleCategory> toggles)
    {
        foreach (var entry in toggles)
        {
            entry.Toggle?.onValueChanged.RemoveAll();
            entry.Toggle?.onValueChanged.Add(isOn =>
            {
                if (!isOn)
                    return;
                Category = entry.type;
                onChanged();
            });
        }
    }

    public void FillRarities(Dropdown? dropdown)
    {
        dropdown?.AddOptions([LocalizeManager.Instance.GetText("TEXT_ALL"), .. Enum.GetValues<Rarity>().Select(NameOf)]);
        dropdown?.onValueChanged.Add(index =>
        {
            rarity = index - 1;
            onChanged();
        });
    }

    public void FillTiers(Dropdown? dropdown)
    {
        dropdown?.AddOptions(["ALL", "1", "2"]);
        dropdown?.onValueChanged.Add(index =>
        {
            tier = index;
            onChanged();
        });
    }

    public IEnumerable<T> Narrow<T>(IEnumerable<T> found, Func<T, ECategoryItem> categoryOf, Func<T, BaseItem?> itemOf)
    {
        if (Category != ECategoryItem.ALL)
            found = found.Where(entry => categoryOf(entry) == Category).Distinct();
        if (rarity >= 0)
            found = found.Where(entry => itemOf(entry)?.Rarity == rarity).Distinct();
        if (tier > 0)
            found = found.Where(entry => itemOf(entry)?.Tier == tier).Distinct();
        return found;
    }

    private static string NameOf(Rarity rarity)
    {
        var name = LocalizeManager.Instance.GetText(CraftingDetails.TextKeyOf(rarity));
        return rarityColours[(int)rarity] is { } colour ? $"<color={colour}> {name} </color>" : name;
    }
}
