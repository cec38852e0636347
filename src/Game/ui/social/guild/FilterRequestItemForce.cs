using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Narrows what a member can ask his guild for.</summary>
public partial class FilterRequestItemForce
{
    public List<ToggleCategory> toggleCategory = [];
    public Dropdown? dropDownRarity;
    public Dropdown? dropDownTier;

    private readonly List<ItemDataIcon> itemList = [];
    private ItemAmount[]? requestableItems;
    [RunTime] private Action<List<ItemAmount>>? OnFilter;

    /// <summary>One for each that has been shown at once; those at the end may be hidden.</summary>
    public List<ItemDataIcon> ItemList => itemList;

    private ItemChoices Choices => field ??= new(Filter);

    public void Initialized()
    {
        InitCategory();
        InitDropDownRarity();
        InitDropDownTier();
    }

    public void InitCategory() => Choices.ListenTo(toggleCategory);

    public void InitDropDownRarity() => Choices.FillRarities(dropDownRarity);

    public void InitDropDownTier() => Choices.FillTiers(dropDownTier);

    public Toggle? GetToggleCategory(ECategoryItem category) => toggleCategory.Find(entry => entry.type == category)?.Toggle;

    public void SetData(ItemAmount[] requestableItems)
    {
        this.requestableItems = requestableItems;
        ItemChoices.Offer(toggleCategory, requestableItems.Select(KindOf));
    }

    public void SetCallbackOnFilter(Action<List<ItemAmount>> callback) => OnFilter = callback;

    public void Filter()
    {
        if (requestableItems is not null)
            OnFilter?.Invoke(ListTier(ListRarity(ListCatergory(requestableItems))));
    }

    public List<ItemAmount> ListCatergory(ItemAmount[] items) => [.. Choices.OfCategory(items, KindOf)];

    public List<ItemAmount> ListRarity(List<ItemAmount> items) => [.. Choices.OfRarity(items, entry => entry.item)];

    public List<ItemAmount> ListTier(List<ItemAmount> items) => [.. Choices.OfTier(items, entry => entry.item)];

    private static ECategoryItem KindOf(ItemAmount entry) => entry.item?.Kind ?? ECategoryItem.ALL;
}
