namespace Torvane;

public partial class HomeSystemExchangeRate : Definition
{
}
