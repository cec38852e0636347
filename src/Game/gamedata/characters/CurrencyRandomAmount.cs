/*
 * Pairs a currency with the range its amount is drawn from, maxAmount itself excluded.
 */
namespace Torvane;

public partial struct CurrencyRandomAmount
{
    public Currency? currency;
    public int minAmount;
    public int maxAmount;
}
