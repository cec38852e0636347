/*
 * Builds one entry for each socket that passes the filters. UpdateData calls GenerateList once
 * LoadedList is filled, and only when isEnhancer is set.
 */
using Engine.Widgets;

namespace Torvane;

// The sockets as a list of places. A click on one leads to what could be set in.
public partial class UIEquipmentSockets
{
    public bool isEnhancer;
    public List<string> filterCategories = [];
    public List<ItemType> filterItemTypes = [];
    public UICharacterItem? uiPrefab;
    public Transform? uiContainer;
    public Toggle? materialPage;

    public virtual ICharacterData? Character { get; set; }

    /// <summary>
    /// Made on first use from the prefab and container of that moment, so both have to be set
    /// before.
    /// </summary>
    public UIList CacheList => field ??= Add<UIList>().With(uiPrefab?.GameObject, uiContainer);

    public void GenerateList()
    {
        var places = UICharacterItemsUtils.GetFilteredList(LoadedList, filterCategories, filterItemTypes, false);
        // Without a character, or with nothing left after filtering, old entries are hidden
        // instead of staying on show.
        if (Character is null || places.Count == 0)
            CacheList.HideAll();
        else
            CacheList.Generate(places, (_, place, made) => Fill(made?.Get<UICharacterItem>(), place.Key, place.Value));
    }

    public void OnClickOpenMaterials() => materialPage?.IsOn = true;

    private void Fill(UICharacterItem? entry, int index, CharacterItem item)
    {
        if (entry is null)
            return;
        // The key of the place becomes the entry's index.
        entry.Setup(new(item, InventoryType.NonEquipItems), Character, index);
        entry.Show();
        var button = entry.GetOrAdd<Button>();
        button.onClick.AddOnce(OnClickOpenMaterials);
    }
}
