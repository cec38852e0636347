namespace Quillon.ShopSystem;

/// <summary>What a player asks to buy or sell.</summary>
public struct ShopItemActionInfo
{
    public string currencyId;
    public string itemId;
    public int itemAmount;

    /// <summary>The whole price.</summary>
    public long currencyAmount;
}
