namespace Torvane;

public partial struct CurrencyRandomAmount
{
}
