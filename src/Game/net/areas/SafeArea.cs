namespace Torvane;

public partial class SafeArea : Component
{
}
