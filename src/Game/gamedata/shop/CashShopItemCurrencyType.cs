namespace Torvane;

/// <summary>
/// The two currencies of a shop price, stored as one byte.
/// </summary>
public enum CashShopItemCurrencyType : byte
{
    CASH = 0,
    GOLD = 1,
}
