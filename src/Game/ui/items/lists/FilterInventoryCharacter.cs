/*
 * Narrows a list of item records to the categories of the chosen toggle and hands the result to a
 * callback. The owner calls Initialized to wire the toggles, and sets the list and the callback
 * before Filter can deliver anything. It also holds the pool of rows that the owner fills.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Narrows a list of items to some kinds; each toggle stands for a set of them.</summary>
public partial class FilterInventoryCharacter
{
    public List<ToggleCategory> listToggleCategory = [];

    private List<ECategoryItem>? currenctCategory;
    private List<CharacterItem>? loadList;
    /// <summary>
    /// Id of the item to put on top while no category is chosen; null keeps the plain order.
    /// </summary>
    private string? firstId;
    [RunTime] private Action<List<CharacterItem>>? callback;

    public List<UICharacterItem> UICharacterPooling { get; } = [];

    public void Initialized()
    {
        firstId = null;
        InitCategory();
    }

    public void InitCategory()
    {
        foreach (var entry in listToggleCategory)
        {
            entry.Toggle?.onValueChanged.Set(isOn =>
            {
                // The toggle that goes off has no say; the one that goes on sets the category.
                if (!isOn)
                    return;
                currenctCategory = entry.Category;
                Filter();
            });
        }
    }

    public void SetData(List<CharacterItem> loadList) => this.loadList = loadList;

    public void SetCallbackOnFilter(Action<List<CharacterItem>>? callback) => this.callback = callback;

    /// <summary>Whatever kind was chosen, and however full the bag is, this item can be seen.</summary>
    public void ShowFirst(string itemId)
    {
        firstId = itemId;
        currenctCategory = null;
        listToggleCategory.Find(entry => entry.Category.Count == 0)?.Toggle?.SetSilently(true);
        Filter();
    }

    public void Filter()
    {
        if (loadList is not null)
            callback?.Invoke(ListCategory(loadList));
    }

    public List<CharacterItem> ListCategory(List<CharacterItem> list)
    {
        if (currenctCategory is { Count: > 0 } category)
            return list.FindAll(entry => entry?.GetItem() is { } item && category.Contains(item.Kind));
        // Hands back the very same list when nothing is moved, which UICharacterItems tests by
        // reference. With a, b, c and the id of c the result is c, a, b.
        return firstId is null || list.Find(entry => entry?.GetItem()?.Id == firstId) is not { } first
            ? list
            : [first, .. list.Where(entry => entry != first)];
    }

    public partial class ToggleCategory
    {
        public List<ECategoryItem> Category = [];
        public Toggle? Toggle;
    }
}
