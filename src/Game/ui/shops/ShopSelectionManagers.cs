/*
 * Ties the generic events and selection manager to bundles, packages and gachas, with one event
 * for the record and one for its row. ShopList wants a manager type with a parameterless
 * constructor, and UICashShop and UICashPackages name theirs from here.
 */
namespace Torvane;

public class CashShopItemEvent : AuthoredEvent<CashShopItem>;

public class UICashShopItemEvent : AuthoredEvent<UICashShopItem>;

public partial class UICashShopSelectionManager : UISelectionManager<CashShopItem, UICashShopItem, CashShopItemEvent, UICashShopItemEvent>;

public class CashPackageEvent : AuthoredEvent<CashPackage>;

public class UICashPackageEvent : AuthoredEvent<UICashPackage>;

public partial class UICashPackageSelectionManager : UISelectionManager<CashPackage, UICashPackage, CashPackageEvent, UICashPackageEvent>;

public class GachaEvent : AuthoredEvent<Gacha>;

public class UIGachaEvent : AuthoredEvent<UIGacha>;

public partial class UIGachaSelectionManager : UISelectionManager<Gacha, UIGacha, GachaEvent, UIGachaEvent>;
