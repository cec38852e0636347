/*
 * Checks what confirmRequirement asks of a character, and takes or returns the price.
 * PassConfirmConditions and FindObstacle both lean on FindRefusal, which yields the first unmet
 * demand, or NONE, and takes nothing. PassConfirmConditions then takes gold, currencies and items,
 * while GiveBackPrice puts the same amounts back.
 */
namespace Torvane;

public partial class NpcDialog
{
    /// <summary>Takes the price only when all is well.</summary>
    public bool PassConfirmConditions(BasePlayerCharacterEntity character, out UITextKeys gameMessage)
    {
        gameMessage = FindRefusal(character);
        if (gameMessage != UITextKeys.NONE)
            return false;
        var price = confirmRequirement;
        // A negative price counts as 0, so paying can't add gold. FindRefusal has made sure that
        // enough is there: 150 gold less a price of 100 leaves 50.
        character.Gold -= Math.Max(0, price.gold);
        character.DecreaseCurrencies(price.currencyAmounts);
        character.DecreaseItems(price.itemAmounts ?? []);
        character.FillEmptySlots();
        return true;
    }

    /// <summary>Why a yes would come to nothing. Only the server knows whether a map is open.</summary>
    public UITextKeys FindObstacle(BasePlayerCharacterEntity character)
    {
        // NONE stays for the types not named below, and for a warp or respawn point with
        // checkMapRules set.
        var obstacle = UITextKeys.NONE;
        if (type == NpcDialogType.CraftItem)
            itemCraft.CanCraft(character, out obstacle);
        else if (type is NpcDialogType.SaveRespawnPoint or NpcDialogType.Warp && !confirmRequirement.checkMapRules)
            obstacle = FindRefusal(character);
        return obstacle;
    }

    private void GiveBackPrice(BasePlayerCharacterEntity character)
    {
        // Must mirror what PassConfirmConditions takes, with negative gold as 0 there too, or the
        // refund would differ from the payment.
        var price = confirmRequirement;
        character.Gold = character.Gold.Increase(Math.Max(0, price.gold));
        character.IncreaseCurrencies(price.currencyAmounts);
        character.IncreaseItems(price.itemAmounts ?? []);
        character.FillEmptySlots();
    }

    private UITextKeys FindRefusal(BasePlayerCharacterEntity character)
    {
        var asked = confirmRequirement;
        if (character.Level < asked.level)
            return UITextKeys.UI_ERROR_NOT_ENOUGH_LEVEL;
        if (asked.maxLevel >= 1 && character.Level > asked.maxLevel)
            return UITextKeys.UI_ERROR_CONNECTION_REJECTED;
        if (character.Gold < asked.gold)
            return UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD;
        if (asked.needGuild && character.GuildId < 1)
            return UITextKeys.UI_ERROR_CHARACTER_NOT_JOINED_GUILD;
        var now = VydData.TimeNow;
        // An hour matches as a whole: with hour 20, 20:59 passes and 21:00 doesn't. && binds
        // before ||, so each check counts only when its own flag is on.
        if (asked.checkDay && now.DayOfWeek != asked.dayOfWeek || asked.checkHour && now.Hour != asked.hour)
            return UITextKeys.UI_ERROR_CONNECTION_REJECTED;
        // Without a warpMap the call gives null, which isn't false, so nothing is refused here.
        if (asked.checkMapRules && type == NpcDialogType.Warp && warpMap?.IsAllowToJoin(character) == false)
            return UITextKeys.UI_ERROR_CONNECTION_REJECTED;
        if (!character.HasEnoughCurrencyAmounts(GameDataHelpers.CombineCurrencies(asked.currencyAmounts), out var refusal, out _))
            return refusal;
        return character.HasEnoughNonEquipItemAmounts(asked.itemAmounts ?? [], out refusal, out _) ? UITextKeys.NONE : refusal;
    }
}
