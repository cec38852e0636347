namespace Brevant;

public enum StoreFailure
{
    PurchasingUnavailable,
    NoProductsAvailable,
    AppNotKnown,
}

public enum PurchaseFailure
{
    PurchasingUnavailable,
    ExistingPurchasePending,
    ProductUnavailable,
    SignatureInvalid,
    UserCancelled,
    PaymentDeclined,
    DuplicateTransaction,
    Unknown,
}

/// <summary>What a store tells whoever sells through it.</summary>
public interface IPurchaseListener
{
    void OnInitialized(IPurchaseStore store);

    void OnInitializeFailed(StoreFailure reason, string? message);

    /// <summary>True ends the purchase; false keeps it until it's confirmed.</summary>
    bool ProcessPurchase(StoreProduct? product);

    void OnPurchaseFailed(StoreProduct product, PurchaseFailure reason);

    void OnPurchaseFailed(StoreProduct product, string description);
}
