namespace Torvane;

public partial class GameEntityModel : Component
{
}
