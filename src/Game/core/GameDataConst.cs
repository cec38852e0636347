namespace Torvane;

public static partial class GameDataConst
{
}
