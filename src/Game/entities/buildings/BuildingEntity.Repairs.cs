/*
 * Works out how many hit points a player can afford and restores them. The first use sorts the
 * authored repairs into one for the menu and a table by tool. TryGetRepairAmount starts from the
 * missing hit points and lets each price, counted per hit point, lower the number. Repair only
 * adds the result, while RepairForPrice hands it to RepairFor, which also takes the payment.
 */
namespace Torvane;

/// <summary>Mending, from the menu or with a tool. Who can't pay for all of it gets what he can pay for.</summary>
public partial class BuildingEntity
{
    [Authored] protected List<BuildingRepairData> repairs = [];
    private BuildingRepairData? repairDataForMenu;
    private Dictionary<BaseItem, BuildingRepairData>? _cacheRepairs;

    /// <summary>By tool.</summary>
    private Dictionary<BaseItem, BuildingRepairData> CacheRepairs => _cacheRepairs ?? MakeRepairs();

    public bool CanRepairByMenu()
    {
        // Read for its side effect: MakeRepairs also picks repairDataForMenu, which stays null
        // until then.
        _ = CacheRepairs;
        return repairDataForMenu is not null;
    }

    public bool TryGetRepairAmount(BasePlayerCharacterEntity repairPlayer, out int repairAmount, out UITextKeys errorMessage)
    {
        (repairAmount, errorMessage) = (0, UITextKeys.NONE);
        return CanRepairByMenu() && TryGetRepairAmount(repairPlayer, repairDataForMenu!.Value, out repairAmount, out errorMessage);
    }

    public bool TryGetRepairAmount(
        BasePlayerCharacterEntity repairPlayer, BuildingRepairData repairData, out int repairAmount, out UITextKeys errorMessage)
    {
        errorMessage = UITextKeys.NONE;
        // With 70 of 100 hit points, a maximum of 20, 30 gold at 2 each and 10 of an item at 1
        // each, the amount goes from 20 to 15 to 10.
        repairAmount = Math.Min(MaxHp - CurrentHp, repairData.maxRecoveryHp);
        // An unhurt building ends here: false, but with no error message.
        if (repairAmount < 1)
        {
            repairAmount = 0;
            return false;
        }
        if (!IsPaidFor(repairPlayer.Gold, repairData.requireGold, ref repairAmount))
            errorMessage = UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD;
        foreach (var entry in repairData.requireItems ?? [])
        {
            // Once the amount is 0 the remaining prices are skipped, so the message names the
            // first thing that ran out. A mere reduction sets no message.
            if (repairAmount > 0 && entry.item.Exists()
                && !IsPaidFor(repairPlayer.CountItemFromAllStorages(entry.item.DataId), entry.amount, ref repairAmount))
                errorMessage = UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS;
        }
        foreach (var entry in repairData.requireCurrencies ?? [])
        {
            if (repairAmount > 0 && entry.currency.Exists()
                && !IsPaidFor(repairPlayer.GetCurrencyAmount(entry.currency), entry.amount, ref repairAmount))
                errorMessage = UITextKeys.UI_ERROR_NOT_ENOUGH_CURRENCY_AMOUNTS;
        }
        return repairAmount > 0;
    }

    /// <summary>Takes no payment.</summary>
    public bool Repair(BasePlayerCharacterEntity repairPlayer, out UITextKeys errorMessage)
    {
        if (!TryGetRepairAmount(repairPlayer, out var amount, out errorMessage))
            return false;
        CurrentHp += amount;
        return true;
    }

    /// <summary>Mends it from the menu and takes the price.</summary>
    public bool RepairForPrice(BasePlayerCharacterEntity repairPlayer, out UITextKeys errorMessage)
    {
        if (!TryGetRepairAmount(repairPlayer, out var amount, out errorMessage))
            return false;
        RepairFor(repairPlayer, repairDataForMenu!.Value, amount);
        return true;
    }

    /// <summary>
    /// Checks nothing itself: the amount must come from TryGetRepairAmount for the same player and
    /// repair.
    /// </summary>
    private void RepairFor(BasePlayerCharacterEntity player, BuildingRepairData repair, int amount)
    {
        player.Gold -= amount * repair.requireGold;
        player.DecreaseItems(repair.requireItems ?? [], amount);
        player.DecreaseCurrencies(repair.requireCurrencies, amount);
        player.FillEmptySlots();
        CurrentHp += amount;
    }

    private static bool IsPaidFor(int held, int price, ref int amount)
    {
        // A price of 0 or less sets no limit. The division rounds down, so 7 held at a price of 2
        // pay for 3 hit points.
        if (price > 0)
            amount = Math.Min(amount, Math.Max(0, held) / price);
        return amount > 0;
    }

    private Dictionary<BaseItem, BuildingRepairData> MakeRepairs()
    {
        _cacheRepairs = [];
        foreach (var repair in repairs)
        {
            // The first repair allowed from the menu is kept out of the table; a later one is
            // filed under its tool like the rest.
            if (repair.canRepairFromMenu && repairDataForMenu is null)
                repairDataForMenu = repair;
            else if ((repair.weaponItem.Exists() ? repair.weaponItem : CurrentGameInstance.DefaultWeaponItem as BaseItem) is { } tool && tool.IsWeapon())
                _cacheRepairs.TryAdd(tool, repair);
        }
        return _cacheRepairs;
    }
}
