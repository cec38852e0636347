/*
 * Carries an amount together with sell prices in cash and gold.
 */
namespace Brevant;

public partial class QuickCraftData
{
    public int amount;
    public int sellPriceCash;
    public int sellPriceGold;
}
