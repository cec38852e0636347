/*
 * Holds one purchase of an AppleReceipt as plain values, without any check of its own.
 */
namespace Torvane.MMO;

public partial class AppleInAppPurchaseReceipt
{
    public int quantity { get; set; }
    public string? productID { get; set; }
    public string? transactionID { get; set; }
    public string? originalTransactionIdentifier { get; set; }
    public DateTime purchaseDate { get; set; }
    public DateTime originalPurchaseDate { get; set; }
    public DateTime subscriptionExpirationDate { get; set; }
    /// <summary>
    /// Like the dates above, it can't be null: one that nobody sets stays at DateTime.MinValue.
    /// </summary>
    public DateTime cancellationDate { get; set; }
    public int isFreeTrial { get; set; }
    public int productType { get; set; }
    public int isIntroductoryPricePeriod { get; set; }
}
