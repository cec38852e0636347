/*
 * A reward drop that can be asked whether it has expired.
 */
namespace Torvane;

public partial class CurrencyDropEntity : BaseRewardDropEntity
{
    public bool IsExpired() => throw new NotImplementedException();
}
