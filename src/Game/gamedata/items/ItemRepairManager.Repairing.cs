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
        if (!CanQuickRepair(character, characterItem)
            || GetRepairItem(characterItem.GetItem()) is not { } recipe
            || character.CurrentGameManager.DatabaseClient is not { } database)
            return false;
        var payment = await database.ChangeCashAsync(new() { UserId = character.UserId, ChangeAmount = -recipe.Cash });
        if (!payment.IsSuccess)
            return false;
        character.UserCash = payment.Response.Cash;
        if (character.Exists() && IsRepairable(characterItem) && Mend(character, characterItem))
            return true;
        var refund = await database.ChangeCashAsync(new() { UserId = character.UserId, ChangeAmount = recipe.Cash });
        if (refund.IsSuccess)
            character.UserCash = refund.Response.Cash;
        else
            Log.Error($"{recipe.Cash} cash of user {character.UserId} couldn't be returned");
        return false;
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
