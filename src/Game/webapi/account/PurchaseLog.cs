/*
 * Carries the action that ServerApi.RecordPurchaseLog posts, with the operating system.
 */
namespace Brevant;

public partial class PurchaseLog
{
    public string? action;
    public string? operatingSystem;
}
