namespace Torvane;

public partial class GameInstanceTools : Component
{
}
