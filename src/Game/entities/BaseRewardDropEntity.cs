namespace Torvane;

public abstract partial class BaseRewardDropEntity : BaseGameEntity
{
}
