namespace Torvane;

public partial class GameInstance
{
    /// <summary>At the device's store. Where there is none, nobody answers.</summary>
    public void Purchase(string productId)
    {
        if (Brevant.IAPManager.Singleton is { } store && store.IsInitialized())
            store.BuyProduct(productId);
        else
            Log.Warning($"{LogTag} [{TAG_PURCHASE}]: '{productId}' can't be bought, purchasing is not enabled");
    }
}
