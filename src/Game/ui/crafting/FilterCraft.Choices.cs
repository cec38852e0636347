/*
 * Connects the category, rarity, tier and craftable filters, so that a change leads to OnNarrowed,
 * which filters again and chooses anew if the chosen formula has dropped out.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

// What the list can be narrowed by.
public partial class FilterCraft
{
    /// <summary>
    /// Made on first use, because a field initializer can't refer to the instance method
    /// OnNarrowed.
    /// </summary>
    private ItemChoices Choices => field ??= new(OnNarrowed);

    public void Initialized()
    {
        InitToggleFilter();
        InitCategory();
        InitDropDownRarity();
        InitDropDownTier();
    }

    public void InitToggleFilter()
    {
        canCraft?.SetSilently(false);
        canCraft?.onValueChanged.Set(isOn =>
        {
            // Must be set before OnNarrowed, which filters by it.
            isOnToggleCanCraft = isOn;
            OnNarrowed();
        });
    }

    public void InitCategory() => Choices.ListenTo(toggleCategory);

    public void InitDropDownRarity() => Choices.FillRarities(dropDownRarity);

    public void InitDropDownTier() => Choices.FillTiers(dropDownTier);

    public Toggle? GetToggleCategory(ECategoryItem category) => toggleCategory.Find(entry => entry.type == category)?.Toggle;
}
