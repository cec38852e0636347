/*
 * Pairs a currency with an amount, for costs and for rewards.
 */
namespace Torvane;

public partial struct CurrencyAmount
{
    public Currency? currency;
    public int amount;
}
