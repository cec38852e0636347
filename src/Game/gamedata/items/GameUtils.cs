namespace Torvane;

public static partial class GameUtils
{
}
