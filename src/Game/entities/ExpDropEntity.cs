namespace Torvane;

public partial class ExpDropEntity : BaseRewardDropEntity
{
}
