/*
 * Picks records from a list and pairs each with its index there, so that a row still knows its
 * real place. The public methods differ in the test they hand to Filter and in whether items
 * without a category pass. Filter goes through the list once and keeps its order.
 */
namespace Torvane;

/// <summary>Which places of a list hold what a panel is for.</summary>
public static partial class UICharacterItemsUtils
{
    public static List<KeyValuePair<int, CharacterItem>> GetFilteredList(
        List<CharacterItem> list, List<string> filterCategories, List<ItemType>? filterItemTypes, bool doNotShowEmptySlots
    ) => Filter(list, filterCategories, filterItemTypes, doNotShowEmptySlots, passesWithoutCategory: false, static (_, _) => true);

    /// <summary>
    /// Equipment with a MaxSocket of 0 or less is turned away; the pattern lets through a record
    /// without an equipment item.
    /// </summary>
    public static List<KeyValuePair<int, CharacterItem>> GetFilteredListWithSocket(
        List<CharacterItem> list, List<string> filterCategories, List<ItemType>? filterItemTypes, bool doNotShowEmptySlots
    ) => Filter(list, filterCategories, filterItemTypes, doNotShowEmptySlots, true,
        static (entry, _) => entry.GetEquipmentItem() is not { MaxSocket: <= 0 });

    public static List<KeyValuePair<int, CharacterItem>> GetFilteredListWithRefine(
        List<CharacterItem> list, List<string> filterCategories, List<ItemType>? filterItemTypes, bool doNotShowEmptySlots
    ) => Filter(list, filterCategories, filterItemTypes, doNotShowEmptySlots, true, static (_, item) => item.itemRefine.Exists());

    public static List<KeyValuePair<int, CharacterItem>> GetFilteredListWithReforge(
        List<CharacterItem> list, List<string> filterCategories, List<ItemType>? filterItemTypes, bool doNotShowEmptySlots
    ) => Filter(list, filterCategories, filterItemTypes, doNotShowEmptySlots, true, static (_, item) => CanBeReforged(item));

    /// <summary>
    /// Armour marked as skin, artifact or soul is kept out; for an item that isn't armour the type
    /// is null, which passes that last test.
    /// </summary>
    private static bool CanBeReforged(BaseItem item) =>
        item.itemRefine.Exists()
        && GameUtils.GetRarity(item.itemRefine) >= 3
        && item.reforgedItem.Exists()
        && (item as ArmorItem)?.ArmorType is not ({ isSkin: true } or { isArtifact: true } or { isSoul: true });

    private static List<KeyValuePair<int, CharacterItem>> Filter(
        List<CharacterItem> list,
        List<string> categories,
        List<ItemType>? types,
        bool doNotShowEmptySlots,
        bool passesWithoutCategory,
        Func<CharacterItem, BaseItem, bool> fits
    )
    {
        CategoryFilter.Prepare(categories);
        var hasTypes = types is { Count: > 0 };
        // Empty slots appear only in a limited inventory, if the caller wants them and neither
        // category nor type narrows the list.
        var showsEmpty = GameInstance.Singleton.IsLimitInventorySlot && !doNotShowEmptySlots && categories.Count == 0 && !hasTypes;
        List<KeyValuePair<int, CharacterItem>> result = [];
        for (var i = 0; i < list.Count; i++)
        {
            if (list[i].IsEmptySlot() && !showsEmpty)
                continue;
            // A record without an item skips the tests; one with an item has to pass all three. Of
            // sword, empty, ring with only the ring let through, the result is index 2 with the
            // ring.
            if (list[i].GetItem() is not { } item || PassesCategory(item.category) && (!hasTypes || types!.Contains(item.ItemType)) && fits(list[i], item))
                result.Add(new(i, list[i]));
        }
        return result;

        bool PassesCategory(string? category) =>
            passesWithoutCategory && string.IsNullOrEmpty(category) || categories.Allows(category);
    }
}
