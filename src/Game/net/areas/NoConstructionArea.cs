namespace Torvane;

public partial class NoConstructionArea : Component
{
}
