/*
 * Carries a validator's verdict; a new one stands for failure with an empty list, never a null
 * one.
 */
namespace Torvane.MMO;

public partial class IAPReceiptValidateResult
{
    public bool IsSuccess { get; set; }

    public List<CashPackage> CashPackages { get; set; } = [];
}
