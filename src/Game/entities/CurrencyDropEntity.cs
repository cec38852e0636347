namespace Torvane;

public partial class CurrencyDropEntity : BaseRewardDropEntity
{
}
