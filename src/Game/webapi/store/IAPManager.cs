/*
 * Connects the game to the device's store: it starts the store, quotes prices, begins purchases
 * and passes failures on. OnStarted publishes the Singleton and calls InitializePurchasing if
 * there is no store yet; the store answers through OnInitialized, and only then can BuyProduct
 * succeed. What was paid comes back through ProcessPurchase and is sent from there. The controller
 * is static and thus shared by all instances, while IsProductActive belongs to one. Whoever waits
 * for a purchase hears of its end through GameInstance.PurchaseResult.
 */
using Torvane;

namespace Brevant;

/// <summary>
/// Sells premium currency. The studio's service grants it, never the client: a purchase stays open at the store until the
/// service has taken it, and is sent again until then.
/// </summary>
public partial class IAPManager : Component, IPurchaseListener
{
    /// <summary>
    /// Handed to the store as its consumables when it is initialized; an id that isn't listed here
    /// is not asked for.
    /// </summary>
    private static readonly string[] products =
    [
        "brevant.cash_49", "brevant.cash_149", "brevant.cash_699", "brevant.cash_999", "brevant.cash_1490", "brevant.cash_3990",
    ];

    /// <summary>
    /// A component that no longer exists reads as null, so callers need only one test.
    /// </summary>
    public static IAPManager? Singleton { get => field.Exists() ? field : null; private set; }

    private static IPurchaseStore? storeController;

    /// <summary>Shows each step on the screen, where a build has a place for it.</summary>
    public Engine.Widgets.InputField? LogTxt;

    [RunTime] public bool IsProductActive;

    /// <summary>
    /// An answering store isn't enough: if none of its products is available, this stays false,
    /// prices read "N/A" and BuyProduct fails.
    /// </summary>
    public bool IsInitialized() => storeController is not null && IsProductActive;

    public string GetLocalizedPriceWithCurrency(string productId) =>
        IsInitialized() && Find(productId)?.LocalizedPrice is { Length: > 0 } price ? price : "N/A";

    /// <summary>
    /// The checks go from store to product to availability, since each needs the one before. The
    /// attempt is recorded at the service first, so refused ones are recorded too.
    /// </summary>
    public void BuyProduct(string productId)
    {
        AddLog("BuyProduct");
        LogPaymentAction($"BuyProduct {productId}").Forget();
        if (!IsInitialized())
            Fail($"BuyProduct {productId} failed: IAP didn't initialized.");
        else if (Find(productId) is not { } product)
            Fail($"BuyProduct {productId} failed: the product is null.");
        else if (product.IsAvailable)
            storeController!.Purchase(product);
        else
            Refuse(product);
    }

    /// <summary>Whatever was bought and not yet granted is sent again.</summary>
    public void RefreshForSendProduct()
    {
        AddLog("RefreshForSendProduct");
        // Without this, IsInitialized could still be true and InitializePurchasing would return at
        // once, leaving open purchases unsent.
        storeController = null;
        InitializePurchasing();
    }

    public void InitializePurchasing()
    {
        AddLog("InitializePurchasing");
        if (IsInitialized())
            return;
        AddLog("IsInitialized");
        // Where no store exists nothing happens here, and no callback follows.
        IPurchaseStore.Current?.Initialize(products, this);
        AddLog("Initialize");
    }

    void IPurchaseListener.OnInitialized(IPurchaseStore store)
    {
        AddLog("OnInitialized");
        // Has to come before the check for open purchases, which reads the products from this
        // field and later confirms through it.
        storeController = store;
        // Runs whether or not anything is available, so old purchases are sent even when nothing
        // can be sold.
        CheckUnfulfilledPurchases();
        IsProductActive = store.Products.Any(product => product.IsAvailable);
    }

    void IPurchaseListener.OnInitializeFailed(StoreFailure reason, string? message) => Report(message is null ? $"{reason}" : $"{reason}:{message}");

    /// <summary>
    /// Both overloads record the failure at the service and end the waiting with a negative result.
    /// </summary>
    void IPurchaseListener.OnPurchaseFailed(StoreProduct product, PurchaseFailure reason)
    {
        Tell($"OnPurchaseFailed product {product.Id} Reason: {reason}");
        GameInstance.PurchaseResult(false, $"{reason}");
    }

    void IPurchaseListener.OnPurchaseFailed(StoreProduct product, string description)
    {
        Tell($"OnPurchaseFailed product {product.Id} Description: {description}");
        GameInstance.PurchaseResult(false, description);
    }

    protected override void OnStarted()
    {
        AddLog("IAPManager");
        Singleton = this;
        if (storeController is null)
            InitializePurchasing();
    }

    private static StoreProduct? Find(string id) => storeController?.Products.FirstOrDefault(product => product.Id == id);

    private void Refuse(StoreProduct product)
    {
        const string Reason = "the product is not availiable.";
        var title = $"BuyProduct {product.Id} failed";
        Report($"{title}: {Reason}");
        // A receipt means that an earlier purchase is still open. Sending it again can end in
        // success, so no failure is reported here.
        if (product.Receipt is not null)
            SendPaymentTransaction(product);
        else if (GameInstance.PurchaseCallback is not null)
            GameInstance.PurchaseResult(false, Reason); // whoever waits tells the player himself
        else
            Alert(title, Reason);
    }

    private void Fail(string text)
    {
        Report(text);
        GameInstance.PurchaseResult(false, text);
    }

    /// <summary>
    /// Also records the text at the service, which Report doesn't do.
    /// </summary>
    private void Tell(string text)
    {
        Log.Info(text);
        AddLog(text);
        LogPaymentAction(text).Forget();
    }

    private void Report(string text)
    {
        Log.Error(text);
        AddLog(text);
    }

    private void AddLog(string text)
    {
        if (LogTxt.Exists())
            LogTxt.Text += "\n" + text;
    }
}
