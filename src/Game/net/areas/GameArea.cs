namespace Torvane;

public partial class GameArea : Component
{
}
