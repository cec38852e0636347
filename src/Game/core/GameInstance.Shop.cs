namespace Torvane;

public partial class GameInstance
{
    public const string TAG_INIT = "IAP_INIT";
    public const string TAG_PURCHASE = "IAP_PURCHASE";

    public static readonly Dictionary<int, CashShopItem> CashShopItems = [];
    public static readonly Dictionary<int, CashPackage> CashPackages = [];

    /// <summary>Whoever waits for the end of a purchase: whether it succeeded, and why not.</summary>
    public static Action<bool, string>? PurchaseCallback;

    /// <summary>The same for stores that give back what was bought on another device.</summary>
    public static Action<bool, string>? RestoreCallback;

    public static bool IsPurchasingInitialized => false;

    /// <summary>The shop offers what its database lists and what items say of themselves; the latter goes before.</summary>
    public void InitializePurchasing()
    {
        CashShopItems.Clear();
        CashPackages.Clear();
        if (cashShopDatabase.Exists())
        {
            AddManyGameData(CashShopItems, cashShopDatabase.cashStopItems);
            AddManyGameData(CashPackages, cashShopDatabase.cashPackages);
        }
        foreach (var item in Items.Values)
            item.GenerateCashShopItems();
        ItemUses.Tell(CashShopItems.Values);
        Log.Info($"{LogTag} [{TAG_INIT}]: Initialized without purchasing");
    }

    public static void PurchaseResult(bool success, string errorMessage = "")
    {
        var waiting = PurchaseCallback;
        PurchaseCallback = null;
        waiting?.Invoke(success, errorMessage);
    }
}
