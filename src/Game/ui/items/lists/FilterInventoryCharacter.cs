using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Narrows a list of items to some kinds; each toggle stands for a set of them.</summary>
public partial class FilterInventoryCharacter
{
    public List<ToggleCategory> listToggleCategory = [];

    private List<ItemType>? currenctCategory;
    private List<CharacterItem>? loadList;
    [RunTime] private Action<List<CharacterItem>>? callback;

    public List<UICharacterItem> UICharacterPooling { get; } = [];

    public void Initialized() => InitCategory();

    public void InitCategory()
    {
        foreach (var entry in listToggleCategory)
        {
            entry.Toggle?.onValueChanged.Set(isOn =>
            {
                if (!isOn)
                    return;
                currenctCategory = entry.Category;
                Filter();
            });
        }
    }

    public void SetData(List<CharacterItem> loadList) => this.loadList = loadList;

    public void SetCallbackOnFilter(Action<List<CharacterItem>>? callback) => this.callback = callback;

    public void Filter()
    {
        if (loadList is not null)
            callback?.Invoke(ListCategory(loadList));
    }

    public List<CharacterItem> ListCategory(List<CharacterItem> list) =>
        currenctCategory is { Count: > 0 } category
            ? list.FindAll(entry => entry?.GetItem() is { } item && category.Contains(item.ItemType))
            : list;

    public partial class ToggleCategory
    {
        public List<ItemType> Category = [];
        public Toggle? Toggle;
    }
}
