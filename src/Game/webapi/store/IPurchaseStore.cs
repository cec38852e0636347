namespace Brevant;

/// <summary>A store for premium currency. It delivers a purchase again and again until it's confirmed.</summary>
public interface IPurchaseStore
{
    /// <summary>The one that sells here; a desktop has none.</summary>
    static IPurchaseStore? Current { get; set; }

    IReadOnlyList<StoreProduct> Products { get; }

    /// <summary>
    /// Answers with <see cref="IPurchaseListener.OnInitialized"/> or
    /// <see cref="IPurchaseListener.OnInitializeFailed(StoreFailure, string?)"/>.
    /// </summary>
    void Initialize(IReadOnlyList<string> consumables, IPurchaseListener listener);

    void Purchase(StoreProduct product);

    void Confirm(StoreProduct product);
}
