namespace Torvane.MMO;

/// <summary>A receipt of the App Store, as a parser fills it.</summary>
public partial class AppleReceipt
{
    public string? bundleID { get; set; }
    public string? appVersion { get; set; }
    public DateTime expirationDate { get; set; }
    public byte[]? opaque { get; set; }
    public byte[]? hash { get; set; }
    public string? originalApplicationVersion { get; set; }
    public DateTime receiptCreationDate { get; set; }
    public AppleInAppPurchaseReceipt[]? inAppPurchaseReceipts { get; set; }
}
