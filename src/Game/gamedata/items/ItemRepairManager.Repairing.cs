namespace Torvane;

/// <summary>Taking the price and mending, on the server.</summary>
public partial class ItemRepairManager
{
    public bool Repair(BasePlayerCharacterEntity character, CharacterItem characterItem)
    {
        if (!CanRepair(character, characterItem) || GetRepairItem(characterItem.GetItem()) is not { } recipe)
            return false;
        var price = new ItemExchange(character);
        price.Keep(characterItem);
        if (!price.Take(recipe.RequireItems, ItemReach.Reachable)
            || !price.Take(static entry => entry.GetItem() is FuelItem { Tier: >= 1 }, recipe.RequireFuelAmount, ItemReach.Reachable))
            return false;
        price.Apply();
        character.Gold -= recipe.RequireGold;
        return Mend(character, characterItem);
    }

    public async Task<bool> QuickRepair(BasePlayerCharacterEntity character, CharacterItem characterItem)
    {
        if (!CanQuickRepair(character, characterItem) || GetRepairItem(characterItem.GetItem()) is not { } recipe)
            return false;
        var (place, worn) = (-1, characterItem);
        return await character.Buy(
            recipe.Cash,
            owner => owner.NonEquipItems.AddOrSetItems(Mended(), place),
            HandOver,
            () => character.NonEquipItems.AddOrSetItems(worn, place));

        // Until it's mended nobody can move it, or give it away.
        bool HandOver()
        {
            place = character.IndexOfNonEquipItem(characterItem.id);
            if (place < 0 || !IsRepairable(character.NonEquipItems[place]))
                return false;
            worn = character.NonEquipItems[place];
            character.NonEquipItems[place] = CharacterItem.CreateEmptySlot();
            return true;
        }

        CharacterItem Mended()
        {
            var item = worn.Clone();
            item.durability = item.GetMaxDurability();
            return item;
        }
    }

    // Its place may have changed when the price was taken.
    private static bool Mend(BasePlayerCharacterEntity character, CharacterItem characterItem)
    {
        var items = character.NonEquipItems;
        for (var i = 0; i < items.Count; i++)
        {
            if (items[i].id != characterItem.id || items[i].IsEmptySlot())
                continue;
            var item = items[i];
            item.durability = item.GetMaxDurability();
            items[i] = item;
            return true;
        }
        return false;
    }
}
