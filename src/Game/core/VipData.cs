namespace Torvane;

public partial class VipData
{
}
