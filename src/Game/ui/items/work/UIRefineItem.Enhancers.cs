/*
 * Keeps the list of enhancers thrown into the refining and the sum of what they change. The
 * buttons edit enhancerDataIds and ask for an update, while a toggle goes through Use, which also
 * adjusts the sum at once. ShowEnhancers drops ids that the current level doesn't take, adds the
 * sum up anew and fills the panels. The sum in added must match the ids, as the gold price is
 * worked out from it.
 */
namespace Torvane;

// What is thrown in: for luck, for a discount, or so that a failure does less harm.
public partial class UIRefineItem
{
    /// <summary>What the player has of it.</summary>
    public UICharacterItems? uiRefineEnhancerItems;

    /// <summary>What goes in.</summary>
    public UICharacterItems? uiAppliedRefineEnhancerItems;

    public UIRefineItemProtectors? uiRefineItemProtectors;

    /// <summary>
    /// One entry for each piece, so the same id may stand here twice and then counts twice.
    /// </summary>
    private readonly List<int> enhancerDataIds = [];
    private ItemRefineEnhancer added;

    /// <summary>For a button.</summary>
    public void OnClickAddRefineEnhancer()
    {
        if (uiRefineEnhancerItems?.CacheSelectionManager.GetSelectedUIs() is not { Count: > 0 } chosen)
            return;
        enhancerDataIds.AddRange(chosen.Select(entry => entry.CharacterItem.dataId));
        OnUpdateCharacterItems();
    }

    /// <summary>For a button.</summary>
    public void OnClickRemoveRefineEnhancer()
    {
        if (uiAppliedRefineEnhancerItems?.CacheSelectionManager.GetSelectedUIs() is not { Count: > 0 } chosen)
            return;
        // Remove takes out one entry at a time, so a second piece of the same kind stays in.
        foreach (var entry in chosen)
            enhancerDataIds.Remove(entry.CharacterItem.dataId);
        OnUpdateCharacterItems();
    }

    private void ShowEnhancers()
    {
        var available = refineLevel?.AvailableEnhancers ?? [];
        // Starts from zero, or each redraw would add the same bonuses again.
        added = default;
        // They would be used up for nothing, and nobody sees them any more.
        if (refineLevel is not null)
            enhancerDataIds.RemoveAll(id => !Array.Exists(available, enhancer => enhancer.item?.DataId == id));
        foreach (var id in enhancerDataIds)
        {
            foreach (var enhancer in available)
            {
                if (enhancer.item?.DataId == id)
                    Add(enhancer, 1);
            }
        }
        List(uiRefineEnhancerItems, FindOwned(available));
        List(uiAppliedRefineEnhancerItems, refineLevel is null ? [] : enhancerDataIds.ConvertAll(id => CharacterItem.Create(id, 1, 1)));
        // Without a refineLevel for a thing that isn't at its highest level, the toggles stay as
        // they are; otherwise they are seen only if there are enhancers to offer.
        if (uiRefineItemProtectors is null || refineLevel is null && !IsEmpty && !ReachedMaxLevel)
            return;
        uiRefineItemProtectors.GameObject.SetActive(available.Length > 0);
        if (available.Length > 0)
            uiRefineItemProtectors.Init(available, [.. available.Select(enhancer => (Action<bool>)(isOn => Use(enhancer, isOn)))], enhancerDataIds);
    }

    private void Use(ItemRefineEnhancer enhancer, bool isOn)
    {
        var id = enhancer.item!.DataId;
        // A toggle that reports what is already so must not count the bonus twice.
        if (isOn == enhancerDataIds.Contains(id))
            return;
        if (isOn)
            enhancerDataIds.Add(id);
        else
            enhancerDataIds.Remove(id);
        Add(enhancer, isOn ? 1 : -1);
        WriteGold();
        WriteSuccessRate();
    }

    private void Add(in ItemRefineEnhancer enhancer, int sign)
    {
        added.increaseSuccessRate += enhancer.increaseSuccessRate * sign;
        added.decreaseRequireGoldRate += enhancer.decreaseRequireGoldRate * sign;
        added.chanceToNotDecreaseLevels += enhancer.chanceToNotDecreaseLevels * sign;
        added.chanceToNotDestroyItem += enhancer.chanceToNotDestroyItem * sign;
    }

    private List<CharacterItem> FindOwned(ItemRefineEnhancer[] available)
    {
        // Returns before PlayingCharacter is read, which must exist from here on.
        if (uiRefineEnhancerItems is null || available.Length == 0)
            return [];
        var owned = GameInstance.PlayingCharacter!.NonEquipItems
            .Where(item => item.NotEmptySlot() && available.Any(enhancer => enhancer.item?.DataId == item.dataId))
            .Select(item => item.Clone())
            .ToList();
        // The pieces thrown in come off the copies: of 3 owned with 2 thrown in, 1 is shown, and
        // the bag itself still holds 3.
        foreach (var id in enhancerDataIds)
            owned.DecreaseItems(id, 1, false, out _);
        return owned;
    }

    private static void List(UICharacterItems? panel, List<CharacterItem> items)
    {
        if (panel is null)
            return;
        panel.inventoryType = InventoryType.Unknow;
        panel.CacheSelectionManager.selectionMode = UISelectionMode.SelectSingle;
        panel.UpdateData(GameInstance.PlayingCharacter, items);
    }
}
