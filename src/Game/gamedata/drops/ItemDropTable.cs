/*
 * Keeps item and currency drops together, so that several ItemDropManagers can share them.
 */
namespace Torvane;

public partial class ItemDropTable : Definition
{
    public ItemDrop[] randomItems = [];
    public CurrencyRandomAmount[] randomCurrencies = [];
}
