/*
 * Sells goods of an NPC offer to a character. BuyItem asks the private CanBuy, which checks the
 * request, then the price, then the room, and hands back a prepared ItemExchange. Payment and
 * Apply follow once all three have passed. The public CanBuy runs the same checks and drops the
 * exchange.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

public static partial class CharacterInventoryExtensions
{
    /// <summary>Pays and gets it, or neither.</summary>
    public static bool BuyItem(this IPlayerCharacterData character, NpcSellItem offer, int amount, out UITextKeys gameMessage)
    {
        if (!character.CanBuy(offer, amount, out gameMessage, out var purchase))
            return false;
        // Paid before the goods are applied, which is in order because CanBuy has already found
        // the room.
        GameInstance.Singleton.GameplayRule.DecreaseCurrenciesWhenBuyItem(character, offer, amount);
        using (InventoryLog.Within(nameof(BuyItem)))
            purchase.Apply();
        return true;
    }

    /// <summary>Whether he can pay for so many and has room for them.</summary>
    public static bool CanBuy(this IPlayerCharacterData character, NpcSellItem offer, int amount, out UITextKeys gameMessage) =>
        character.CanBuy(offer, amount, out gameMessage, out _);

    /// <summary>
    /// On true, purchase is set and gameMessage is NONE; on false, purchase stays null.
    /// </summary>
    private static bool CanBuy(
        this IPlayerCharacterData character, NpcSellItem offer, int amount, out UITextKeys gameMessage, [NotNullWhen(true)] out ItemExchange? purchase)
    {
        purchase = null;
        var rule = GameInstance.Singleton.GameplayRule;
        // With a MaxStack of 20, 1 to 20 pass and 21 is refused; a MaxStack of 0 still lets 1
        // through.
        if (!offer.item.Exists() || amount < 1 || amount > Math.Max(1, offer.item.MaxStack))
            return Refuse(out gameMessage, UITextKeys.UI_ERROR_INVALID_DATA);
        // The cast to long keeps a price of 3,000,000 times 1,000 from overflowing.
        if (!rule.CurrenciesEnoughToBuyItem(character, offer, amount))
            return Refuse(out gameMessage, character.Gold < (long)offer.sellPrice * amount
                ? UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD
                : UITextKeys.UI_ERROR_NOT_ENOUGH_CURRENCY_AMOUNTS);
        var wanted = new ItemExchange(character);
        wanted.Give(CharacterItem.Create(offer.item, 1, amount));
        if (!wanted.HasRoom())
            return Refuse(out gameMessage, UITextKeys.UI_ERROR_WILL_OVERWHELMING);
        (purchase, gameMessage) = (wanted, UITextKeys.NONE);
        return true;
    }
}
