/*
 * Shows the store's price for the package, or the text from Unknown until the store is
 * initialized.
 */
namespace Torvane;

public partial class CashPackage
{
    public string GetSellPrice() => Brevant.IAPManager.Singleton is { } store && store.IsInitialized()
        ? store.GetLocalizedPriceWithCurrency(productId)
        : Unknown("price", LanguageManager.GetUnknowDescription());
}
