namespace Torvane;

public static partial class GameDataHelpers
{
}
