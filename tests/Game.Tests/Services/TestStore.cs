/*
 * Plays the shop for the purchase tests. Initialize makes a product for each new id and reports to
 * the listener, Purchase hands over a product with a receipt at once, and Confirm takes the
 * receipt away and notes the id. Known products aren't made anew, so an unconfirmed one keeps its
 * receipt through another Initialize.
 */
using Brevant;

/// <summary>Sells everything, and delivers what isn't confirmed again at the next start.</summary>
public sealed class TestStore : IPurchaseStore
{
    private readonly List<StoreProduct> products = [];

    public IReadOnlyList<StoreProduct> Products => products;

    public List<string> Confirmed { get; } = [];

    public void Initialize(IReadOnlyList<string> consumables, IPurchaseListener listener)
    {
        this.listener = listener;
        foreach (var id in consumables)
        {
            // The price is the number after the last underscore: "brevant.cash_49" costs ฿49. An
            // id without a number there makes the parse throw.
            if (!products.Exists(product => product.Id == id))
                products.Add(new StoreProduct(id) { IsAvailable = true, LocalizedPrice = $"฿{TextFormat.Number(int.Parse(id[(id.LastIndexOf('_') + 1)..]), "N0")}" });
        }
        listener.OnInitialized(this);
    }

    private IPurchaseListener? listener;

    public void Purchase(StoreProduct product)
    {
        product.TransactionId = "T1";
        // The token lies three layers deep: Payload is JSON kept as text, and so is the json
        // inside it.
        product.Receipt = """{"Payload":"{\"json\":\"{\\\"purchaseToken\\\":\\\"secret\\\"}\"}"}""";
        // False means that the purchase isn't finished yet; Confirm has to follow later.
        Assert.False(listener!.ProcessPurchase(product));
    }

    public void Confirm(StoreProduct product)
    {
        product.Receipt = null;
        Confirmed.Add(product.Id);
    }
}
