namespace Torvane;

public partial class GoldDropEntity : BaseRewardDropEntity
{
}
