/*
 * Carries the amount of cash together with the ids of the cash shop's items.
 */
namespace Torvane;

public partial class ResponseCashShopInfoMessage : ResponseMessageWithData
{
    public int cash;
    public List<int> cashShopItemIds = [];
}
