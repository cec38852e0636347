/*
 * Bundles experience, gold and currencies, where an amount below 1 or a null or empty array counts
 * as nothing.
 */
namespace Torvane;

public partial struct Reward
{
    public int exp;
    public int gold;
    public CurrencyAmount[] currencies;

    public readonly bool NoExp => exp < 1;

    public readonly bool NoGold => gold < 1;

    public readonly bool NoCurrencies => currencies is not { Length: > 0 };

    public readonly bool NoRewards => NoExp && NoGold && NoCurrencies;
}
