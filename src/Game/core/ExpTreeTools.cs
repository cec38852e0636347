namespace Torvane;

public partial class ExpTreeTools : Component
{
}
