namespace Torvane;

public partial struct CurrencyAmount
{
}
