/*
 * Holds one choice each of category, rarity and tier, and cuts lists down by them. ListenTo,
 * FillRarities and FillTiers hook up the widgets; a choice is stored first and then reported
 * through onChanged, so that the owner can run its list through OfCategory, OfRarity and OfTier
 * again. The three filters don't depend on one another and can be chained in any order, and each
 * hands the sequence back untouched while its choice stands at all.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A list of things, narrowed by what they are for, how rare they are and their tier.</summary>
internal sealed class ItemChoices(Action onChanged)
{
    /// <summary>
    /// Indexed by the number of the Rarity value, so each value needs a place here; null leaves the
    /// name uncoloured.
    /// </summary>
    private static readonly string?[] rarityColours = [null, "#13ba21", "#0eacc4", "#8F50C5", "#c4940e", "#c40e0e"];

    /// <summary>
    /// -1 lets everything through. The dropdown's first option is the one for all, so option 0
    /// becomes -1 and option 3 becomes rarity 2.
    /// </summary>
    private int currentRarityIndex = -1;
    private int currentTierIndex;

    public ECategoryItem currenctCategoryCraft { get; private set; } = ECategoryItem.ALL;

    public void ListenTo(List<ToggleCategory> toggles)
    {
        foreach (var entry in toggles)
        {
            entry.Toggle?.onValueChanged.Set(isOn =>
            {
                // Going off is ignored, so a switch from one toggle to another calls onChanged
                // once and not twice.
                if (!isOn)
                    return;
                currenctCategoryCraft = entry.type;
                onChanged();
            });
        }
    }

    /// <summary>Leaves out the kinds of which there is nothing.</summary>
    public static void Offer(List<ToggleCategory> toggles, IEnumerable<ECategoryItem> kinds)
    {
        var there = kinds.ToHashSet();
        foreach (var entry in toggles)
            entry.Toggle?.GameObject.SetActive(entry.type == ECategoryItem.ALL || there.Contains(entry.type));
    }

    public void FillRarities(Dropdown? dropdown)
    {
        dropdown?.AddOptions([LocalizeManager.Instance.GetText("TEXT_ALL"), .. Enum.GetValues<Rarity>().Select(NameOf)]);
        dropdown?.onValueChanged.Add(index =>
        {
            currentRarityIndex = index - 1;
            onChanged();
        });
    }

    public void FillTiers(Dropdown? dropdown)
    {
        // The option's index is used as the tier itself, so the options after the first must stay
        // in the order 1, 2.
        dropdown?.AddOptions([LanguageManager.Translate("ALL"), "1", "2"]);
        dropdown?.onValueChanged.Add(index =>
        {
            currentTierIndex = index;
            onChanged();
        });
    }

    public IEnumerable<T> OfCategory<T>(IEnumerable<T> found, Func<T, ECategoryItem> categoryOf) =>
        currenctCategoryCraft == ECategoryItem.ALL ? found : found.Where(entry => categoryOf(entry) == currenctCategoryCraft).Distinct();

    /// <summary>
    /// Once a rarity is chosen, an entry without an item drops out, as null equals no number.
    /// </summary>
    public IEnumerable<T> OfRarity<T>(IEnumerable<T> found, Func<T, BaseItem?> itemOf) =>
        currentRarityIndex < 0 ? found : found.Where(entry => itemOf(entry)?.Rarity == currentRarityIndex).Distinct();

    public IEnumerable<T> OfTier<T>(IEnumerable<T> found, Func<T, BaseItem?> itemOf) =>
        currentTierIndex == 0 ? found : found.Where(entry => itemOf(entry)?.Tier == currentTierIndex).Distinct();

    private static string NameOf(Rarity rarity)
    {
        var name = LocalizeManager.Instance.GetText(CraftingDetails.TextKeyOf(rarity));
        return rarityColours[(int)rarity] is { } colour ? $"<color={colour}> {name} </color>" : name;
    }
}
