namespace Torvane;

public partial class ExchangeData
{
    public Currency? currency;

    /// <summary>One of the item gives so much.</summary>
    public ItemAmount[] itemAmounts = [];
}
