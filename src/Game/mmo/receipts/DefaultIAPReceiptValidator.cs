namespace Torvane.MMO;

/// <summary>Believes nothing: without the store's keys any text would buy everything.</summary>
public partial class DefaultIAPReceiptValidator : Component, IIAPReceiptValidator
{
    public async Task<IAPReceiptValidateResult> ValidateIAPReceipt(string receipt)
    {
        await Wait.Frame;
        return new();
    }
}
