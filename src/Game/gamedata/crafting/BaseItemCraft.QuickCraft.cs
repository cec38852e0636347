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
        var priceCash = CashPrice * multiply;
        var made = CharacterItem.Create(resultItem, 1, CountMade(multiply));
        var isPaid = await entity.Buy(
            priceCash, crafter => crafter.IncreaseItems(made), () => HasRoom(character, resultItem, multiply, out _), earnsVipExp: true);
        if (!isPaid || !entity.Exists())
            return false;
        OnCraftSuccess(character, resultItem, made.amount, multiply);
        LogCashShop.Write(character, resultItem.DataId, priceCash, "Quick Craft");
        return true;
    }
}
