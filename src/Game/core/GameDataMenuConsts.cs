namespace Torvane;

public static partial class GameDataMenuConsts
{
}
