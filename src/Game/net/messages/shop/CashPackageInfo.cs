/*
 * Carries the amount of cash together with the ids of the cash packages.
 */
namespace Torvane;

public partial class ResponseCashPackageInfoMessage : ResponseMessageWithData
{
    public int cash;
    public List<int> cashPackageIds = [];
}
