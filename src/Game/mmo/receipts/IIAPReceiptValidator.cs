namespace Torvane.MMO;

/// <summary>Judges whether a receipt of the store is genuine, and what it pays for. One that it has accepted before pays for nothing.</summary>
public interface IIAPReceiptValidator
{
    Task<IAPReceiptValidateResult> ValidateIAPReceipt(string receipt);
}
