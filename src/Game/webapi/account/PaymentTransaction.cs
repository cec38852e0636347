namespace Brevant;

/// <summary>A purchase as the studio's service takes it.</summary>
public partial class PaymentTransaction
{
    public string? payload;
    public string? productID;
    public string? purchaseToken;
    public string? transactionID;
}
