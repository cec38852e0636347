namespace Torvane;

// Crafts that are paid with premium currency in place of everything else.
public abstract partial class BaseItemCraft
{
    public virtual bool CanQuickCraft(IPlayerCharacterData character, int multiply) =>
        IsPossible(multiply, out _) && IsQuickCraftable && character.UserCash >= (long)multiply * CashPrice;

    public virtual async Task<bool> QuickCraft(IPlayerCharacterData character, int multiply)
    {
        if (!CanQuickCraft(character, multiply) || character is not BasePlayerCharacterEntity entity)
            return false;
        var resultItem = GetResultItem(character);
        if (!resultItem.Exists())
        {
            Log.Error("QuickCraft failed: result item not found");
            return false;
        }
        if (BaseGameNetworkManager.Singleton?.DatabaseClient is not { } database || !HasRoom(character, resultItem, multiply, out _))
            return false;

        var priceCash = CashPrice * multiply;
        var payment = await database.ChangeCashAsync(new() { UserId = character.UserId, ChangeAmount = -priceCash });
        if (!payment.IsSuccess)
            return false;
        character.UserCash = payment.Response.Cash;

        // Much may have happened while the payment was on its way.
        if (!entity.Exists() || !HasRoom(character, resultItem, multiply, out _))
        {
            Log.Error("QuickCraft failed: can't increase item.");
            var refund = await database.ChangeCashAsync(new() { UserId = character.UserId, ChangeAmount = priceCash });
            if (refund.IsSuccess)
                character.UserCash = refund.Response.Cash;
            else
                Log.Error($"QuickCraft failed: {priceCash} cash of user {character.UserId} couldn't be returned.");
            return false;
        }
        var made = CharacterItem.Create(resultItem, 1, CountMade(multiply));
        character.IncreaseItems(made);
        OnCraftSuccess(character, resultItem, made.amount, multiply);

        entity.VipExp += priceCash;
        var vip = await database.ChangeVipExpAsync(new() { UserId = character.UserId, ChangeAmount = entity.VipExp });
        if (!vip.IsSuccess)
            Log.Error("QuickCraft update vip exp failed.");
        LogCashShop.Write(character, resultItem.DataId, priceCash, "Quick Craft");
        return true;
    }
}
