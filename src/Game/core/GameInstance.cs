namespace Torvane;

public partial class GameInstance : Component
{
}
