namespace Torvane;

public static partial class CharacterInventoryExtensions
{
    /// <summary>Pays and gets it, or neither.</summary>
    public static bool BuyItem(this IPlayerCharacterData character, NpcSellItem offer, int amount, out UITextKeys gameMessage)
    {
        var rule = GameInstance.Singleton.GameplayRule;
        if (!offer.item.Exists() || amount < 1 || amount > Math.Max(1, offer.item.MaxStack))
            return Refuse(out gameMessage, UITextKeys.UI_ERROR_INVALID_DATA);
        if (!rule.CurrenciesEnoughToBuyItem(character, offer, amount))
            return Refuse(out gameMessage, character.Gold < (long)offer.sellPrice * amount
                ? UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD
                : UITextKeys.UI_ERROR_NOT_ENOUGH_CURRENCY_AMOUNTS);
        var purchase = new ItemExchange(character);
        purchase.Give(CharacterItem.Create(offer.item, 1, amount));
        if (!purchase.HasRoom())
            return Refuse(out gameMessage, UITextKeys.UI_ERROR_WILL_OVERWHELMING);
        rule.DecreaseCurrenciesWhenBuyItem(character, offer, amount);
        using (InventoryLog.Within(nameof(BuyItem)))
            purchase.Apply();
        gameMessage = UITextKeys.NONE;
        return true;
    }
}
