namespace Torvane;

/// <summary>Equipment that the player could have worked on: what he wears, then what he carries.</summary>
public abstract partial class UIOwnEquipment : UIOwnItems
{
    private readonly List<InventoryType> places = [];

    protected override InventoryType FindPlace(int row) => row < places.Count ? places[row] : base.FindPlace(row);

    /// <param name="filter">Picks from a list, with the place of each in it.</param>
    protected void ShowWithWorn(Func<List<CharacterItem>, List<KeyValuePair<int, CharacterItem>>> filter)
    {
        places.Clear();
        List<KeyValuePair<int, CharacterItem>> rows = [];
        if (Character is not null)
        {
            Add(InventoryType.EquipWeaponRight, [Character.EquipWeapons.rightHand]);
            Add(InventoryType.EquipWeaponLeft, [Character.EquipWeapons.leftHand]);
            Add(InventoryType.EquipItems, [.. Character.EquipItems]);
        }
        ShowRows([.. rows, .. filter(LoadedList)]);

        void Add(InventoryType place, List<CharacterItem> worn)
        {
            foreach (var row in filter(worn))
            {
                places.Add(place);
                rows.Add(row);
            }
        }
    }
}
