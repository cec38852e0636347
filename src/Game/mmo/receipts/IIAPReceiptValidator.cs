namespace Torvane.MMO;

/// <summary>Judges whether a receipt of the store is genuine, and what it pays for.</summary>
public interface IIAPReceiptValidator
{
    Task<IAPReceiptValidateResult> ValidateIAPReceipt(string receipt);
}
