/*
 * Holds the price of removing an enhancer, and both checks and charges it. The check plans the
 * item costs in an ItemExchange, and CollectRequirement hands that same exchange to Pay, which
 * applies the plan after deducting gold and currencies. Callers of the internal methods must keep
 * to that order.
 */
namespace Torvane;

/// <summary>What it costs to take an enhancer out of its socket.</summary>
public partial struct EnhancerRemoval(
    bool returnEnhancerItem,
    ItemAmount[]? requireItems,
    CurrencyAmount[]? requireCurrencies,
    int requireGold
)
{
    [Authored] private bool returnEnhancerItem = returnEnhancerItem;
    [Authored] private ItemAmount[]? requireItems = requireItems;
    [Authored] private CurrencyAmount[]? requireCurrencies = requireCurrencies;
    [Authored] private int requireGold = requireGold;

    public readonly bool ReturnEnhancerItem => returnEnhancerItem;

    public readonly ItemAmount[]? RequireItems => requireItems;

    public readonly CurrencyAmount[]? RequireCurrencies => requireCurrencies;

    public readonly int RequireGold => requireGold;

    public readonly bool CanRemove(IPlayerCharacterData character) => CanRemove(character, out _);

    /// <summary>
    /// The exchange made here is never applied; it serves the question alone.
    /// </summary>
    public readonly bool CanRemove(IPlayerCharacterData character, out UITextKeys gameMessage) =>
        CanRemove(character, new ItemExchange(character), out gameMessage);

    /// <summary>Pays, if everything is there.</summary>
    public readonly bool CollectRequirement(IPlayerCharacterData character, out UITextKeys gameMessage)
    {
        var exchange = new ItemExchange(character);
        if (!CanRemove(character, exchange, out gameMessage))
            return false;
        Pay(character, exchange);
        return true;
    }

    /// <summary>Plans what is taken.</summary>
    internal readonly bool CanRemove(IPlayerCharacterData character, ItemExchange exchange, out UITextKeys gameMessage)
    {
        gameMessage = UITextKeys.NONE;
        // The first shortage found is the one reported. Items come last, so nothing is planned
        // when gold or currencies fall short. With requireGold at 100, a character with 99 fails
        // here and one with exactly 100 goes on.
        if (character.Gold < requireGold)
            gameMessage = UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD;
        else if (!character.HasEnoughCurrencyAmounts(GameDataHelpers.CombineCurrencies(requireCurrencies), out _, out _))
            gameMessage = UITextKeys.UI_ERROR_NOT_ENOUGH_CURRENCY_AMOUNTS;
        else if (!exchange.Take(requireItems, ItemReach.Carried))
            gameMessage = UITextKeys.UI_ERROR_NOT_ENOUGH_ITEMS;
        return gameMessage == UITextKeys.NONE;
    }

    /// <summary>
    /// Checks nothing itself: it expects that CanRemove has returned true for this same exchange.
    /// Otherwise gold is deducted unchecked and the exchange holds no planned items.
    /// </summary>
    internal readonly void Pay(IPlayerCharacterData character, ItemExchange exchange)
    {
        character.Gold -= requireGold;
        character.DecreaseCurrencies(requireCurrencies);
        exchange.Apply();
    }
}
