/*
 * Holds the shop's bundles and currency packages in two separate lists.
 */
namespace Torvane;

public partial class CashShopDatabase : Definition
{
    public List<CashShopItem> cashStopItems = [];
    public List<CashPackage> cashPackages = [];
}
