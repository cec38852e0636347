/*
 * Offers the category filter once for each kind of entry; all three pass straight on to
 * ShopFilter.Keep, so a change of the rule there reaches them and the shop lists alike.
 */
namespace Torvane;

public static class UICashShopUtils
{
    public static List<CashShopItem> GetFilteredList(List<CashShopItem> list, List<string> filterCategories) => ShopFilter.Keep(list, filterCategories);
}

public static class UICashPackagesUtils
{
    public static List<CashPackage> GetFilteredList(List<CashPackage> list, List<string> filterCategories) => ShopFilter.Keep(list, filterCategories);
}

public static class UIGachasUtils
{
    public static List<Gacha> GetFilteredList(List<Gacha> list, List<string> filterCategories) => ShopFilter.Keep(list, filterCategories);
}
