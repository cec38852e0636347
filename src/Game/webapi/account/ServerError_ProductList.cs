/*
 * Holds a list of purchases that starts empty, not null.
 */
namespace Brevant;

public partial class ServerError_ProductList
{
    public List<PaymentTransaction> products = [];
}
