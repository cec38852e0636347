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
        try
        {
            return await character.Buy(recipe.Cash, owner => Mend(owner, characterItem), Hold);
        }
        finally
        {
            character.IsUpdatingItems = false;
        }

        // Until it's mended it stays where it is.
        bool Hold() => character.IsUpdatingItems =
            character.IndexOfNonEquipItem(characterItem.id) is >= 0 and var index && IsRepairable(character.NonEquipItems[index]);
    }

    // Its place may have changed when the price was taken.
    private static bool Mend(IPlayerCharacterData character, CharacterItem characterItem)
    {
        var index = character.IndexOfNonEquipItem(characterItem.id);
        if (index < 0)
            return false;
        var item = character.NonEquipItems[index];
        item.durability = item.GetMaxDurability();
        character.NonEquipItems[index] = item;
        return true;
    }
}
