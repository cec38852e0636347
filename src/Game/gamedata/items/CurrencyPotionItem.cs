namespace Torvane;

public partial class CurrencyPotionItem : BuffGivingItem
{
    public Currency? currency;
    public int amount;

    public int Amount => amount;
}
